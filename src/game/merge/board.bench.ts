import { PipelineSystem } from '#board/systems/PipelineSystem';
import { PipelineProcessSystem } from '#board/systems/System';
import { seededRandom, setRandom } from '#system/random';
import { figure, timeOf } from '#system/testing/figures';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { createBoard } from './testing/createBoard';
import { storeWith } from './testing/storeWith';

/** The items of a player in the second week, by family and level. They leave one cell free. */
const items: Readonly<Record<string, readonly number[]>> = {
  'tool-sculpt': [1, 1, 4, 10],
  'shipping-box': [6, 3, 4, 5],
  'tool-box': [6],
  'fridge-box': [3, 5],
  'garden-box': [2, 3, 5],
  'souvenir-box': [1, 4, 5],
  'palm-box': [3, 4, 5],
  'diving-box': [2, 5],
  'foodtruck-box': [2, 3],
  delivery: [1],
  chest: [1],
  'diving-equip': [1, 3, 6],
  'diving-underwater': [1, 2, 3],
  'fridge-drink': [1, 2, 4],
  'fridge-food': [5, 7],
  'garden-seedbag': [1, 2, 3],
  'garden-tool': [2, 10],
  'palm-coconut': [2, 3],
  'seedbag-flowers': [1, 2, 4],
  'shipping-antiques': [1, 2, 5, 6, 7, 9],
  'shipping-jewelry': [1],
  'souvenir-gift': [4, 5, 6, 7],
  'tool-dye': [2, 5],
  energy: [1, 2],
};

const types = Object.entries(items).flatMap(([line, levels]) => levels.map((level) => `${line}-${level}`));
const places = Object.fromEntries(types.map((type, i) => [`${Math.floor(i / 7)}:${i % 7}`, type]));
setRandom(seededRandom('speed'));

const open = () => createBoard({ store: storeWith(places, { orders: { base: { group: 20 } } }) });
const board = await open();
const { grid, player, game } = board;
const energy = { spec: UserItemSpec.Resources, name: UserItemName.Energy, amount: 1e9 };
player.items.charge([player.items.create(energy)]);

const placed = (type: string) => grid.placed('drag').filter(({ entity }) => entity.type === type);
const [generator] = placed('shipping-box-6');
const [first, second] = placed('tool-sculpt-1');
const free = grid.findCell((cell) => cell.isEmpty);
if (!generator || !first || !second || !free) throw new Error('Not the board to measure');

// Each of these leaves the board as it was.

async function tap() {
  const { cell, entity } = generator!;
  await board.touch(cell.row, cell.col);
  // The first touch after something else only selects.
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

/** The timers of the board look at the clock once a second. */
const pause = async () => game.tick();

async function visit() {
  await (await open()).leave();
}

/** The compiler needs a while for the hundreds of functions that take part. */
async function warmUp(work: () => Promise<unknown>): Promise<void> {
  for (let i = 0; i < 5000; i++) await work();
}

async function millisecondsOf(work: () => Promise<unknown>): Promise<number> {
  await warmUp(work);
  return (await timeOf(work)) / 1000;
}

figure('A tap on a generator, on a full board', { unit: 'ms', aim: 0.2 }, () => millisecondsOf(tap));
figure('A merge, from the touch to the drop', { unit: 'ms' }, () => millisecondsOf(merge));
figure('A second in which nothing happens', { unit: 'ms', aim: 0.05 }, () => millisecondsOf(pause));
figure('Opening a full board', { unit: 'ms' }, async () => (await timeOf(visit)) / 1000);

/** Has a system do its work on the clock. */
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

/** The systems that take the most time of a tap and a merge, and how many microseconds. */
async function findCostly(count: number): Promise<{ name: string; microseconds: number }[]> {
  const work = async () => {
    await tap();
    await merge();
  };
  await warmUp(work);
  const pipeline = game.getSystem(PipelineSystem);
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
