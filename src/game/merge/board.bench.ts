import { PipelineSystem } from '#board/systems/PipelineSystem';
import { PipelineProcessSystem } from '#board/systems/System';
import { ValueGetter } from '#core/getters/ValueGetter';
import { GameTimeActivityHandler } from '#framework/activity/activityHandlers';
import { ActivityTracker } from '#framework/activity/ActivityTracker';
import { LocalStorage } from '#framework/storage/LocalStorage';
import { RawStorageAdapter } from '#framework/storage/StorageAdapter';
import { AnalyticsPresenter } from '#game/analytics/AnalyticsPresenter';
import { eventContext } from '#game/analytics/eventContext';
import { playerStatistics } from '#game/analytics/playerStatistics';
import { UserItemName, UserItemSpec } from '#game/player/UserItemConfig';
import { createBoard } from '#game/testing/createBoard';
import { fullBoard } from '#game/testing/fullBoard';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { BufferAnalyticsProvider } from '#platform/analytics/BufferAnalyticsProvider';
import { BundleAnalyticsProvider } from '#platform/analytics/BundleAnalyticsProvider';
import { seededRandom, setRandom } from '#system/random';
import { figure, ratioOf, timeOf } from '#system/testing/figures';
import type { BoardSurroundings } from './assembly/BoardSurroundings';
import type { EntityLocation } from './boardNames';
import type { EntityRecords } from './sync/EntityRecords';
import type { StoredOrders } from './sync/progressSyncHandlers';

/** Opens a board with the same orders each time. After each `tap` and `merge`, the board is the same as before. */
async function open(surroundings?: Partial<BoardSurroundings>) {
  setRandom(seededRandom('speed'));
  const board = await createBoard({ store: fullBoard(), surroundings });
  const { grid, player } = board;
  const energy = { spec: UserItemSpec.Resources, name: UserItemName.Energy, amount: 1e9 };
  player.items.charge([player.items.create(energy)]);

  const placed = (type: string) => grid.placed('drag').filter(({ entity }) => entity.type === type);
  const [generator] = placed('shipping-box-6');
  const [first, second] = placed('tool-sculpt-1');
  const free = grid.findCell((cell) => cell.isEmpty);
  if (!generator || !first || !second || !free) throw new Error('Not the board to measure');

  async function tap() {
    const { cell, entity } = generator!;
    await board.touch(cell.row, cell.col);
    // If another item was selected, the first touch only selects the generator.
    if (free!.isEmpty) await board.touch(cell.row, cell.col);
    if (free!.isEmpty) throw new Error('The generator gives nothing');
    free!.setEntity(null);
    const charge = entity.getComponent('charge')!;
    charge.currentPartCount = charge.maxPartCount;
  }

  async function merge() {
    await board.drag([first!.cell.row, first!.cell.col], [second!.cell.row, second!.cell.col]);
    if (first!.cell.isFill) throw new Error('The items do not merge');
    for (const { cell, entity } of [first!, second!]) cell.setEntity(entity);
  }

  return { board, tap, merge };
}

const { board, tap, merge } = await open();
const { game, player } = board;

/** The game calls this once a second, even if the player does nothing. */
const pause = async () => game.tick();

async function visit() {
  await (await createBoard({ store: fullBoard() })).leave();
}

/** Repeats the work until the JavaScript engine has optimised its hundreds of functions. */
async function warmUp(work: () => Promise<unknown>): Promise<void> {
  for (let i = 0; i < 5000; i++) await work();
}

/** Creates simple replacements for the player's modules, which keep their data in memory and announce nothing. */
function createStandIns() {
  const { modules } = player;
  const records = new Map([...modules.entities.getEntities()].map((record) => [record.id, record]));
  const select = (location?: EntityLocation) =>
    [...records.values()].filter((record) => location === undefined || record.location.id === location);
  const entities: EntityRecords = {
    getEntities: select,
    getEntityIds: (location) => select(location).map(({ id }) => id),
    getEntity: (id) => records.get(id) ?? null,
    addEntity: (record) => void records.set(record.id, record),
    deleteEntity: (id) => void records.delete(id),
    isSynced: () => true,
    sync: () => {},
  };
  let info = modules.orders.getOrderInfo();
  const orders: StoredOrders = {
    getOrderInfo: () => info,
    setOrderInfo: (next) => (info = next),
    isSynced: () => true,
    sync: () => {},
  };
  return { ...modules, entities, orders };
}

const real = await open();
const plain = await open({ MetaModules: createStandIns() });
await plain.board.player.leave();

async function millisecondsOf(work: () => Promise<unknown>): Promise<number> {
  await warmUp(work);
  return (await timeOf(work)) / 1000;
}

figure('A tap on a generator, on a full board', { unit: 'ms' }, () => millisecondsOf(tap));
figure('A merge, from the touch to the drop', { unit: 'ms' }, () => millisecondsOf(merge));
for (const act of ['tap', 'merge'] as const)
  figure(`A ${act}, by one without the player's modules`, { unit: 'times' }, async () => {
    await warmUp(real[act]);
    await warmUp(plain[act]);
    return ratioOf(real[act], plain[act]);
  });

/** Reports everything that the player gets and spends. The events are stored, because the backend does not answer. */
async function report({ player }: typeof board): Promise<AnalyticsPresenter> {
  const activityTracker = new ActivityTracker({ handlers: [new GameTimeActivityHandler({ ttl: 1e6 })] });
  activityTracker.init();
  const user = { id: 'player', items: player.items, attributes: {}, isFirstVisit: false };
  const analyticsService = new AnalyticsService(
    new BufferAnalyticsProvider({
      storage: new RawStorageAdapter({ storage: new LocalStorage(), root: 'analytics' }),
      provider: new BundleAnalyticsProvider({
        connect: { post: () => Promise.reject(new Error('No network')) },
      }),
    }),
  );
  await analyticsService.init();
  const presenter = new AnalyticsPresenter({
    analyticsService,
    activityTracker,
    listenEvents: playerStatistics(player.items),
    getContext: eventContext({
      ActivityTracker: activityTracker,
      AppVersion: new ValueGetter('v1'),
      MetaGameManager: { getCurrentMetaGame: () => player },
      Platform: 'google-play',
      UserManager: { hasCurrentUser: () => true, getCurrentUser: () => user },
    }),
  });
  await presenter.init();
  return presenter;
}

const pair = [await open(), await open()] as const;
figure('A tap that is reported, by one that is not', { unit: 'times' }, async () => {
  const shares: number[] = [];
  // One of two boards is always a little faster, so each of them is measured with reports and without.
  for (const [reported, silent] of [pair, pair.toReversed()] as (typeof pair)[]) {
    const presenter = await report(reported.board);
    await warmUp(reported.tap);
    await warmUp(silent.tap);
    shares.push(await ratioOf(reported.tap, silent.tap));
    presenter.release();
  }
  return Math.sqrt(shares[0]! * shares[1]!);
});

figure('A second in which nothing happens', { unit: 'ms' }, () => millisecondsOf(pause));
figure('Opening a full board', { unit: 'ms' }, async () => (await timeOf(visit)) / 1000);

/** Measures the time that another system needs. */
class TimedSystem extends PipelineProcessSystem {
  readonly name: string;
  milliseconds = 0;
  readonly #system: PipelineProcessSystem;

  constructor(system: PipelineProcessSystem) {
    super(game);
    this.name = system.constructor.name;
    this.#system = system;
  }

  override preProcess(): void {
    this.#time(() => this.#system.preProcess());
  }

  override process(): boolean {
    return this.#time(() => this.#system.process());
  }

  override postProcess(changed: boolean): void {
    this.#time(() => this.#system.postProcess(changed));
  }

  #time<Answer>(work: () => Answer): Answer {
    const start = performance.now();
    const answer = work();
    this.milliseconds += performance.now() - start;
    return answer;
  }
}

const CALLS = 1000;

/** Returns the systems that take the most time of a tap and a merge, with their microseconds. */
async function findCostly(count: number): Promise<{ name: string; microseconds: number }[]> {
  const work = async () => {
    await tap();
    await merge();
  };
  await warmUp(work);
  const pipeline = game.needSystem(PipelineSystem);
  const systems = pipeline.pipeline;
  const timed = systems.map((system) => new TimedSystem(system));
  pipeline.pipeline = timed;
  for (let i = 0; i < CALLS; i++) await work();
  pipeline.pipeline = systems;
  return timed
    .sort((a, b) => b.milliseconds - a.milliseconds)
    .slice(0, count)
    .map(({ name, milliseconds }) => ({ name, microseconds: (milliseconds * 1000) / CALLS }));
}

for (const { name, microseconds } of await findCostly(5))
  figure(`Of a tap and a merge: ${name}`, { unit: 'µs' }, () => microseconds);
