import { isRecord, type PlainRecord } from '#core/data/records';
import type { DI } from '#core/di/DI';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { MapMetaModule } from '#game/house/modules/MapMetaModule';
import { ObjectMetaModule } from '#game/house/modules/ObjectMetaModule';
import { EntityLocation } from '#game/merge/boardNames';
import { MergeProbabilityConfig } from '#game/merge/items/MergeProbabilityConfig';
import { newbiePack, professionalPack } from '#game/shop/offers/offerItems';
import type { Board } from '#game/testing/Board';

/** The whole progress of a player. Each part is a text that can be compared. */
export type Progress = ReadonlyMap<string, string>;

/** The progress of a new player in modules that are saved only after a change. */
const UNSTORED: PlainRecord = {
  tasks: { base: { day: 1, isStarted: false, ids: [] }, delivery: { id: 1, isStarted: false } },
  map: new MapMetaModule().serialize(),
  object: new ObjectMetaModule().serialize(),
  inventory: { slotCount: 4, extraSlotCount: 0 },
  entityProbabilityPreset: Object.fromEntries(Object.keys(MergeProbabilityConfig).map((key) => [key, 0])),
  updatableOffers: {},
  userLevel: { hasLevelUp: false },
};

/**
 * Each start of the game adds and removes these packs by its own rules. The backend is not informed when one is
 * removed.
 */
const PACKS = new Set<string>([newbiePack.name, professionalPack.name]);

/** The event changes its state by itself, but its coins and rewards belong to the player's progress. */
const targetsOf = (moneyDash: unknown): unknown =>
  (isRecord(moneyDash) && isRecord(moneyDash.states) && moneyDash.states.active) || null;

/** Returns the progress in the running game. */
export function progressOf({ game, player }: Board): Progress {
  const { cells = [] } = game.world.getComponent('tiles')?.serialize() ?? {};
  const placed = cells.map(({ row, col, entity }) => ({
    ...entity,
    location: { id: EntityLocation.Grid, position: [row, col] },
  }));
  const modules = Object.entries(player.modules).map(([key, module]) => [key, module.serialize()] as const);
  return describe(player.items, {
    ...Object.fromEntries(modules),
    // These modules are updated only when the board is saved.
    entities: [...placed, ...player.storedItems],
    orders: game.world.getComponent('tasks')?.serialize(),
  });
}

/** Returns the saved progress, as the next run of the game finds it. */
export async function storedProgress(program: DI): Promise<Progress> {
  const modules = await program.create('MetaSyncService').getLocal();
  return describe(program.create('UserManager').getCurrentUser().items, isRecord(modules) ? modules : {});
}

function describe(items: UserItemManager, stored: PlainRecord): Progress {
  const { entities = [], entityPool = [], moneyDash, ...modules } = { ...UNSTORED, ...stored };
  const progress = new Map<string, string>();
  for (const item of [entities, entityPool].flat() as { id: string }[])
    progress.set(`item ${item.id}`, JSON.stringify(item));
  for (const { spec, name, amount } of items.serialize())
    if (!PACKS.has(name)) progress.set(`${spec} ${name}`, String(amount));
  progress.set('coin targets', JSON.stringify(targetsOf(moneyDash)));
  for (const [key, value] of Object.entries(modules))
    if (value !== undefined) progress.set(key, JSON.stringify(value));
  return new Map([...progress].sort(([a], [b]) => (a < b ? -1 : 1)));
}

/**
 * Removes the charges of generators. They increase over time without being saved, since a restart calculates them
 * again.
 */
export function withoutCharges(progress: Progress): Progress {
  const strip = (text: string) =>
    text.includes('"charge"') ? text.replace(/"components":.*"location"/, '"location"') : text;
  return new Map([...progress].map(([key, text]) => [key, strip(text)]));
}

/** Returns the differences between two states. */
export function compare(before: Progress, after: Progress): string[] {
  return [...new Set([...before.keys(), ...after.keys()])]
    .filter((key) => before.get(key) !== after.get(key))
    .map((key) => `${key}: ${before.get(key) ?? 'nothing'} became ${after.get(key) ?? 'nothing'}`);
}
