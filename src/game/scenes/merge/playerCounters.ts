import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { TimerComponent } from '#framework/ui/TimerComponent';
import { CountableUserItemComponent } from '#framework/ui/user-items/CountableUserItemComponent';
import { RestorableUserItemComponent } from '#framework/ui/user-items/RestorableUserItemComponent';
import { ValueLabel } from '#framework/ui/values/ValueComponent';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName, UserItemSpec } from '../../configs/UserItemConfig';
import { topBar } from '../../kit/counters';
import type { Purses } from '../../merge/view/FlyingRewards';

export interface PlayerCounters {
  readonly level: Node;
  /** Energy, coins and crystals. */
  readonly counters: Node;
  /** What rewards fly into. */
  readonly purses: Purses;
  /** From now on they show what this player has. */
  bind(items: UserItemManager): void;
}

/** What the player has, above the board. */
export function playerCounters(): PlayerCounters {
  const bar = topBar({ level: 1, progress: 0, energy: '', nextEnergy: '0:00', coins: '', crystals: '' });
  const frame = bar.energy.child('tag');
  const countdown = bar.energy.addComponent(TimerComponent, {
    discharge: 2,
    frame,
    label: frame.need(Label),
  });
  countdown.hide();

  const widgets = {
    [UserItemName.Level]: bar.level.addComponent(CountableUserItemComponent),
    [UserItemName.Energy]: bar.energy.addComponent(RestorableUserItemComponent, { countdown }),
    [UserItemName.Coin]: bar.coins.addComponent(CountableUserItemComponent),
    [UserItemName.Crystal]: bar.crystals.addComponent(CountableUserItemComponent),
  };
  for (const widget of Object.values(widgets)) {
    widget.autoSync = true;
    widget.amountView = widget.node.child('text').addComponent(ValueLabel);
  }
  const bind = (items: UserItemManager) => {
    for (const [name, widget] of Object.entries(widgets)) {
      const item = items.get(UserItemSpec.Resources, name);
      if (item) widget.setItem(item);
    }
  };
  const purses = Object.fromEntries(
    Object.entries(widgets).map(([name, { node }]) => [`${UserItemSpec.Resources}/${name}`, node]),
  );
  return { level: bar.level, counters: bar.counters, purses, bind };
}
