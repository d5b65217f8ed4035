import { heard } from '#core/events/heard';
import { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItemManager } from '#framework/user-items/UserItemManager';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import type { ListenedEvent } from './AnalyticsPresenter';
import type { GameRecord, ResourceEvent } from './GameRecord';

interface ItemChange {
  readonly items: readonly {
    readonly spec: string;
    readonly name: string;
    readonly amount?: number;
    readonly previous: number;
  }[];
  /** The product that was bought. */
  readonly product?: { readonly id: string };
  /** Where the items came from, or what they were spent on. */
  readonly sourced?: string;
}

const CONSUMER = { spec: UserItemSpec.Tags, name: UserItemName.CrystalConsumer };

/** Reports the first time that the player spends crystals. A tag in the player's items remembers it. */
function firstSpend(items: UserItemManager, sourced: string | undefined): readonly GameRecord[] {
  if (items.has(CONSUMER.spec, CONSUMER.name)) return [];
  items.add(CONSUMER);
  return [{ event: 'first_spend_crystal', data: sourced ? { sourced } : {} }];
}

/** Reports the resources that the player gets and spends. */
export function playerStatistics(player: UserItemManager): readonly ListenedEvent[] {
  const recordsOf = (event: ResourceEvent, { items, product, sourced }: ItemChange) => {
    const source = product?.id ?? sourced;
    return items.flatMap(({ spec, name, amount: value, previous: previous_value }): GameRecord[] => {
      const item = spec === UserItemSpec.Resources ? player.get(spec, name) : null;
      if (!(item instanceof CountableUserItem)) return [];
      const data = { name, previous_value, value, ...(source && { sourced: source }) };
      return [
        { event, data },
        ...(event === 'spend_resource' && name === UserItemName.Crystal ? firstSpend(player, source) : []),
      ];
    });
  };
  return [
    {
      event: heard(player, UserItemManager.EVENT_CHARGE),
      screen: 'sourced',
      records: (change: ItemChange) => recordsOf('earn_resource', change),
    },
    {
      event: heard(player, UserItemManager.EVENT_SPEND),
      screen: 'sourced',
      records: (change: ItemChange) => recordsOf('spend_resource', change),
    },
  ];
}
