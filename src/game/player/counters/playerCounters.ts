import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import type { Node } from '#engine/nodes/Node';
import { TimerComponent } from '#framework/ui/TimerComponent';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { ProgressiveUserItemComponent } from '#framework/ui/user-items/ProgressiveUserItemComponent';
import { RestorableUserItemComponent } from '#framework/ui/user-items/RestorableUserItemComponent';
import { AnimatedValueComponent, ValueLabel, ValueProgressBar } from '#framework/ui/values/ValueComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { topBar } from '#game/kit/pieces/counters';
import type { UserItemWidgets } from './UIManagerComponent';

export interface PlayerCounters {
  /** The node with the level and the progress to the next one. */
  readonly level: Node;
  /** The node with the counters for energy, coins and crystals. */
  readonly counters: Node;
  readonly widgets: UserItemWidgets;
}

/** The actions that run when a counter is touched. */
const moreOf = {
  level: 'ShowLevelWindow',
  energy: 'ShowEnergyShopWindow',
  coin: 'CoinHelpWindow',
  crystal: 'DoShowInAppTabsShopWindow',
} as const;

declare module '#game/kit/buttons/EventComponent' {
  interface Senders {
    counter: keyof typeof moreOf;
  }
}

const amountOf = (node: Node) => node.child('text').addComponent(ValueLabel);

/** Lets the number of a counter change gradually. */
export const counted = (node: Node) => node.addComponent(AnimatedValueComponent, { view: amountOf(node) });

/** The counters at the top of the house and of the board. */
export function playerCounters(): PlayerCounters {
  const bar = topBar({ level: 1, progress: 0, energy: '', nextEnergy: '0:00', coins: '', crystals: '' });
  const way = bar.level.need(ProgressBar).node;
  const tag = bar.energy.child('tag');
  const countdown = bar.energy.addComponent(TimerComponent, {
    discharge: 2,
    frame: tag,
    label: tag.need(Label),
  });
  countdown.hide();
  const widgets = {
    level: bar.level.addComponent(CountableUserItemComponent, { amountView: amountOf(bar.level) }),
    experience: way.addComponent(ProgressiveUserItemComponent, {
      progressView: way.addComponent(AnimatedValueComponent, { view: way.addComponent(ValueProgressBar) }),
    }),
    // Energy changes at once, so that the player sees how much a tap costs.
    energy: bar.energy.addComponent(RestorableUserItemComponent, {
      countdown,
      amountView: amountOf(bar.energy),
    }),
    coin: bar.coins.addComponent(CountableUserItemComponent, { amountView: counted(bar.coins) }),
    crystal: bar.crystals.addComponent(CountableUserItemComponent, { amountView: counted(bar.crystals) }),
  } satisfies UserItemWidgets;
  // Level and experience change only when they are celebrated.
  for (const widget of [widgets.energy, widgets.coin, widgets.crystal]) widget.autoSync = true;
  for (const [name, action] of Object.entries(moreOf)) {
    const item = name as keyof typeof moreOf;
    const { node } = widgets[item];
    node.addComponent(ButtonActionComponent, { action });
    node.addComponent(EventComponent, { sender: item });
  }
  return { level: bar.level, counters: bar.counters, widgets };
}
