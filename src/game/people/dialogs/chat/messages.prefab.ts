import { tone } from '#content/palette';
import { asset } from '#engine/assets/bundles';
import type { Clip } from '#engine/clip/Clip';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import { definePrefab, Prefab } from '#engine/scenes/prefabs';
import { aligned, has, type Part, picture, tree } from '#engine/scenes/tree';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { TypableTextComponent } from '#framework/ui/dialogs/TypableTextComponent';
import { AppearanceAnimationComponent } from '#game/kit/appearance/AppearanceAnimationComponent';
import { text } from '#game/kit/pieces/texts';
import { heroPortrait } from '../../portrait';
import { speaker } from '../../speaker';
import { heroes, nameOf, speaks, talkPictures } from '../heroes';
import { SHEET_WIDTH, type Side, speech } from '../speech';
import { ChatControlSpeakerComponent, type SpeakerConfig } from './ChatControlSpeakerComponent';
import { FreezeSpeakerControllerComponent } from './FreezeSpeakerControllerComponent';
import { MessageChatDialogComponent } from './MessageChatDialogComponent';
import { MESSAGE } from './talkSize';

/** The scale of portraits, which are 320 units wide and high. Hats can be higher. */
const PORTRAIT = 0.66;

const avatars = heroes.map((hero) => ({
  key: hero,
  name: nameOf(hero),
  avatarPrefab: new Prefab(`people/heroes/${hero}`, () =>
    speaker(heroPortrait(hero), undefined, { scale: PORTRAIT }),
  ),
}));
const configs = (): SpeakerConfig[] =>
  avatars.map((avatar) => ({
    ...avatar,
    nameBackgroundSpriteFrame: asset(`people/talk/plates/${avatar.key}`, 'texture'),
  }));

export const popUp: Clip = {
  name: 'pop-up',
  duration: 0.3,
  tracks: [
    {
      prop: 'opacity',
      keys: [
        [0, 0],
        [0.1, 255],
      ],
    },
    {
      prop: 'scale',
      keys: [
        [0, 0.7, 'backOut'],
        [0.3, 1],
      ],
    },
  ],
};
export const fade: Clip = {
  name: 'fade',
  duration: 0.2,
  tracks: [
    {
      prop: 'opacity',
      keys: [
        [0, 255],
        [0.2, 0],
      ],
    },
  ],
};
const appears = (showDelay = 0): Part =>
  has(AppearanceAnimationComponent, { showClip: popUp, showDelay, hideClip: fade, hideOnLoad: true });

/** The colour of older messages. */
const PAST = tone('#f3e4cb');
const fadesWithTime =
  (...pictures: readonly Node[]): Part =>
  (message) =>
    message.on('sibling-order', () => {
      if (message.siblingIndex === message.parent!.children.length - 1) return;
      for (const node of pictures) node.run(to(0.4, { color: PAST }));
    });

/** Builds a message with the speaker's portrait and name, and the text beside them. */
function message(side: Side): Node {
  const out = side === 'left' ? -1 : 1;
  const avatar = tree('avatar', { y: 30 });
  const name = text({ key: '' }, { size: 29, over: 'ink', width: 176, height: 40, y: 3 });
  const plate = picture('people/talk/plates/mirta', { name: 'plate', width: 196, height: 54, y: 26 }, name);
  const sheet = speech(side, { x: -out * (SHEET_WIDTH / 2 + 9), anchorY: 0 });
  const typing = sheet.need(TypableTextComponent);
  avatar.on('child-added', (portrait: Node) => speaks(portrait, typing));

  const node = tree(
    `message-${side}`,
    { ...MESSAGE, anchorY: 1 },
    tree('speaker', { x: out * (MESSAGE.width / 2 - 104) }, aligned({ bottom: 0 }), appears(), avatar, plate),
    tree('speech', { x: out * (MESSAGE.width / 2 - 213) }, aligned({ bottom: 4 }), appears(0.1), sheet),
    fadesWithTime(sheet, sheet.child('tail')),
    has(FreezeSpeakerControllerComponent),
  );
  sheet.on('size', () => (node.height = Math.max(MESSAGE.height, sheet.height + 8)));
  const controlSpeaker = node.addComponent(ChatControlSpeakerComponent, {
    configs: configs(),
    avatarNode: avatar,
    nameLabel: name.need(I18NLabel),
    nameBackground: plate.need(Sprite),
  });
  node.addComponent(MessageChatDialogComponent, { controlSpeaker, label: typing });
  return node;
}

export const messageOut = definePrefab('dialogs/chat/message-out', () => message('left'), talkPictures);
export const messageIn = definePrefab('dialogs/chat/message-in', () => message('right'), talkPictures);
