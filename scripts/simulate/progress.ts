import { isRecord, type PlainRecord } from '#core/data/records';
import type { DI } from '#core/di/DI';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { EntityLocation } from '#game/merge/boardNames';
import type { Board } from '#game/testing/Board';

/** Everything that a player has, part by part, as texts that can be compared. */
export type Progress = ReadonlyMap<string, string>;

/** Of which nothing has been stored. */
const NEW_HOUSE = {
  base: { day: 1, isStarted: false, ids: [] },
  delivery: { id: 1, isStarted: false },
};

const NEW_INVENTORY = { slotCount: 4, extraSlotCount: 0 };

/** The event moves on by itself, but what it has counted and given belongs to the player. */
const targetsOf = (moneyDash: unknown): unknown =>
  (isRecord(moneyDash) && isRecord(moneyDash.states) && moneyDash.states.active) || null;

/** As it is in play. */
export function progressOf({ game, player }: Board): Progress {
  const { cells = [] } = game.world.getComponent('tiles')?.serialize() ?? {};
  const placed = cells.map(({ row, col, entity }) => ({
    ...entity,
    location: { id: EntityLocation.Grid, position: [row, col] },
  }));
  return describe(player.items, {
    entities: [...placed, ...player.storedItems],
    entityPool: player.modules.entityPool.getEntities(),
    orders: game.world.getComponent('tasks')?.serialize(),
    tasks: player.modules.tasks.serialize(),
    map: player.modules.map.serialize(),
    inventory: player.modules.inventory.serialize(),
    dailyReward: player.modules.dailyReward.serialize(),
    longEntryReward: player.modules.longEntryReward.serialize(),
    updatableOffers: player.modules.updatableOffers.serialize(),
    moneyDash: player.modules.moneyDash.serialize(),
  });
}

/** As the next run of the game finds it. */
export async function storedProgress(program: DI): Promise<Progress> {
  const modules = await program.create('MetaSyncService').getLocal();
  return describe(program.create('UserManager').getCurrentUser().items, isRecord(modules) ? modules : {});
}

function describe(
  items: UserItemManager,
  { entities, entityPool, orders, tasks = NEW_HOUSE, map = {}, ...others }: PlainRecord,
): Progress {
  const progress = new Map<string, string>();
  for (const list of [entities, entityPool])
    for (const item of (list ?? []) as { id: string }[])
      progress.set(`item ${item.id}`, JSON.stringify(item));
  for (const { spec, name, amount } of items.serialize()) progress.set(`${spec} ${name}`, String(amount));
  progress.set('orders', JSON.stringify(orders ?? null));
  progress.set('tasks', JSON.stringify(tasks));
  progress.set('map', JSON.stringify(map));
  const { inventory = NEW_INVENTORY, dailyReward, longEntryReward, updatableOffers = {}, moneyDash } = others;
  for (const [key, value] of Object.entries({ inventory, dailyReward, longEntryReward, updatableOffers }))
    progress.set(key, JSON.stringify(value ?? null));
  progress.set('coin targets', JSON.stringify(targetsOf(moneyDash)));
  return new Map([...progress].sort(([a], [b]) => (a < b ? -1 : 1)));
}

/**
 * Without the charges that come back by themselves: they do not have the board stored, since a restart works them out
 * again.
 */
export function withoutCharges(progress: Progress): Progress {
  const strip = (text: string) =>
    text.includes('"charge"') ? text.replace(/"components":.*"location"/, '"location"') : text;
  return new Map([...progress].map(([key, text]) => [key, strip(text)]));
}

/** What the second has otherwise than the first. */
export function compare(before: Progress, after: Progress): string[] {
  return [...new Set([...before.keys(), ...after.keys()])]
    .filter((key) => before.get(key) !== after.get(key))
    .map((key) => `${key}: ${before.get(key) ?? 'nothing'} became ${after.get(key) ?? 'nothing'}`);
}
