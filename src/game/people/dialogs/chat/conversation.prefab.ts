import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import { DragRelay } from '#engine/input/DragRelay';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { aligned, has, type Part, tree } from '#engine/scenes/tree';
import { UIDialogComponent } from '#framework/ui/dialogs/UIDialogComponent';
import { GradientFaderComponent } from '#framework/ui/GradientFaderComponent';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { AppearanceAnimationComponent } from '#game/kit/appearance/AppearanceAnimationComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { button, roundButton } from '#game/kit/pieces/buttons';
import { covering, whenSized } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { ScrollStopPropagationComponent } from '#game/kit/scrolling/ScrollStopPropagationComponent';
import { JellyJumpTweenComponent } from '#game/kit/tweens/TweenComponent';
import { talkPictures } from '../heroes';
import { ChatDialogComponent } from './ChatDialogComponent';
import { fade, messageIn, messageOut, popUp } from './messages.prefab';
import { MessagesFeedComponent } from './MessagesFeedComponent';
import { FEED_HEIGHT, FOOT, GAP, MARGIN, MESSAGE } from './talkSize';

/**
 * A listener lets the node receive touches. Taps beside the messages must count, too, and the dim layer passes on only
 * those for nodes of the dialogue.
 */
const touchable: Part = (node) => node.on('touch-end', () => {});

/** A child that extends the touchable area of its button over a screen of any size. */
const reach = (): Node => tree('reach', { width: 4000, height: 4000, active: false }, touchable);

/** Builds a conversation that fills its parent node. */
function conversation(): Node {
  const skip = button(
    { key: 'skipConversation' },
    { face: 'blue', width: 190, height: 88, size: 30 },
    aligned({ left: 8, bottom: 12 }),
    has(EventComponent, { sender: EventScreenActions.ConversationSkip }),
  );
  skip.addComponent(UIAnimationComponent, { type: 'fadeOut', duration: 0.2, hideOnLoad: true });
  const nextReach = reach();
  const next = roundButton(
    'next',
    { size: 96 },
    aligned({ right: 8, bottom: 8 }),
    has(EventComponent, { sender: EventScreenActions.ConversationNext }),
    has(AppearanceAnimationComponent, { showClip: popUp, hideClip: fade, hideOnLoad: true }),
    nextReach,
  );
  const tapSign = tree(
    'tap-sign',
    { width: 60, height: 60, active: false },
    aligned({ right: 26, bottom: 26 }),
    icon(
      'resources/common/round-next',
      60,
      {},
      has(JellyJumpTweenComponent, { isLoop: true, runOnLoad: true }),
    ),
  );

  const messages = tree(
    'messages',
    { width: MESSAGE.width, anchorY: 1 },
    aligned({ bottom: 0 }),
    // Pictures of the story are placed between the messages.
    has(TargetComponent, { key: 'chatLayout' }),
  );
  const view = tree('view', { width: MESSAGE.width }, aligned({ bottom: 0 }), messages);
  const scrollView = view.addComponent(ScrollView, { content: messages });
  view.addComponent(GradientFaderComponent);
  view.addComponent(ScrollStopPropagationComponent, { scrollView });
  next.addComponent(DragRelay, { to: view });

  const room = tree('room', { width: MESSAGE.width }, aligned({ bottom: FOOT }), view);
  const chat = tree(
    'chat',
    { width: MESSAGE.width },
    aligned({ top: 0, bottom: 0, centerX: 0 }),
    room,
    next,
    skip,
    tapSign,
  );
  // On a phone that is held across, the screen is lower than the feed.
  whenSized(chat, () => (room.height = Math.min(FEED_HEIGHT, chat.height - FOOT)));
  const dialogComponent = chat.addComponent(ChatDialogComponent, {
    messageInPrefab: messageIn,
    messageOutPrefab: messageOut,
    messagesNode: messages,
    buttonSkipAll: skip,
    buttonNext: next,
    nextReach,
    tapSign,
  });
  skip.need(Button).clicks = [() => dialogComponent.skipAll()];
  messages.addComponent(MessagesFeedComponent, {
    viewBoxNode: view,
    scrollView,
    limitScrollByParent: true,
    dialogComponent,
    messageSpacing: GAP,
    paddingBottom: MARGIN,
  });

  const conversation = tree('conversation', {}, covering, touchable, chat);
  const uiController = conversation.addComponent(UIController, {
    uiElements: [skip.need(UIAnimationComponent)],
  });
  conversation.addComponent(UIDialogComponent, { uiController, dialogComponent });
  return conversation;
}

definePrefab('dialogs/chat/conversation', conversation, [...talkPictures, messageIn.path, messageOut.path]);
