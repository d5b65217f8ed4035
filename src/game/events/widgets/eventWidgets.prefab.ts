import type { PictureIn, PicturePath } from '#engine/assets/PicturePaths';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, type Part, tree } from '#engine/scenes/tree';
import type { ActionCall, ReadyAction } from '#framework/actions/ActionNames';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { TournamentWidgetComponent } from '#framework/ui/TournamentWidgetComponent';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { ValueLabel } from '#framework/ui/values/ValueComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { bar } from '#game/kit/pieces/bars';
import { widget } from '#game/kit/pieces/buttons';
import { badge, tag } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { pressable } from '#game/kit/pieces/pressable';
import { signs } from '#game/kit/pieces/signs';
import type { Words } from '#game/kit/pieces/texts';
import { boardTimerLabels, timerLabels, TimerViewComponent } from '#game/kit/TimerViewComponent';
import { VisibleComponent } from '#game/kit/visibility/VisibleComponent';
import type { OfferWidgetId } from '#game/shop/widgets/OfferWidgetPresenter';
import { OfferWidgetViewComponent } from '#game/shop/widgets/OfferWidgetViewComponent';
import { MiniTaskProgressInfoComponent } from './MiniTaskProgressInfoComponent';

const art = (name: PictureIn<'resources/offers/widgets'>): PicturePath => `resources/offers/widgets/${name}`;

const opens = (action: ReadyAction | ActionCall): Part => has(ButtonActionComponent, { action });

const LEFT: Words = { key: '' };

/** Shows a countdown on a tag. */
const countsDown = (tag: Node, labels = timerLabels) =>
  void tag.addComponent(TimerViewComponent, { i18nLabel: tag.need(I18NLabel), frame: tag, labels });

/** The widget of an event in the house, with the time that is left. */
function timed(path: PicturePath, action: ReadyAction | ActionCall): Node {
  const node = widget(path, LEFT, { isOnMap: true }, opens(action));
  countsDown(node.child('tag'));
  return node;
}

/** This widget also shows the player's place. */
export const tournamentWidget = definePrefab('meta/widgets/tournament', () => {
  const node = timed(signs.cup, 'DoShowTournamentWindow');
  const place = badge('', 'gold', { x: 32, y: 34, scale: 0.9 });
  node.addChild(place);
  node.addComponent(TournamentWidgetComponent, { placeLabel: place.need(Label) });
  return node;
});

export const coinEventWidget = definePrefab('meta/widgets/moneydash', () =>
  timed(art('money-dash'), 'ShowMoneyDashWindow'),
);

/** Shows how many cups the player has. */
export const boardTournamentWidget = definePrefab('merge/widgets/tournament', () => {
  const node = widget(signs.cup, '0', {}, opens('DoShowTournamentWindow'));
  const amountView = node.need(Label).node.addComponent(ValueLabel);
  node.addComponent(CountableUserItemComponent, { amountView, autoSync: true });
  return node;
});

/** Shows the current target, its reward, and the time that is left. */
export const boardCoinEventWidget = definePrefab('merge/widgets/moneydash', () => {
  const progress = bar(0, { words: '', face: 'gold', width: 96, height: 34, y: -10 });
  const rewards = tree('rewards', { x: 27, y: 28, scale: 0.72 });
  const left = tag(LEFT, { width: 84, height: 32, y: -37 }, (node) => countsDown(node, boardTimerLabels));
  return tree(
    'widget',
    { width: 96, height: 102 },
    pressable(),
    icon(art('money-dash'), 76, { x: -16, y: 27 }),
    rewards,
    progress,
    left,
    opens('ShowMoneyDashWindow'),
    has(TargetComponent, { key: 'moneyDashWidget' }),
    has(MiniTaskProgressInfoComponent, {
      label: progress.need(Label),
      bar: progress.need(ProgressBar),
      rewards,
    }),
  );
});

function offer(path: PicturePath, offerId: OfferWidgetId, action: OfferWidgetViewComponent['action']): Node {
  const node = timed(path, action);
  const visible = node.addComponent(VisibleComponent, { animated: true });
  node.addComponent(EventComponent, { sender: offerId });
  const countdown = node.need(TimerViewComponent);
  node.addComponent(OfferWidgetViewComponent, { offerId, action, visible, countdown });
  return node;
}

export const coinEventOfferWidget = definePrefab('meta/widgets/moneydash-offer', () =>
  offer(art('money-dash-offer'), 'money_dash_offer_1', 'ShowMoneyDashOfferWindow'),
);

export const newbieOfferWidget = definePrefab('meta/widgets/starter-offer-1', () =>
  offer(art('newbie'), 'starter_offer_1', 'DoShowStarterOfferWindow'),
);

export const professionalOfferWidget = definePrefab('meta/widgets/starter-offer-2', () =>
  offer(art('pro'), 'starter_offer_2', 'DoShowStarterOfferWindow'),
);
