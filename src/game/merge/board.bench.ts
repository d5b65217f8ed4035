import { PipelineSystem } from '#board/systems/PipelineSystem';
import { PipelineProcessSystem } from '#board/systems/System';
import { seededRandom, setRandom } from '#system/random';
import { figure, timeOf } from '#system/testing/figures';
import { UserItemName, UserItemSpec } from '../configs/UserItemConfig';
import { createBoard } from './testing/createBoard';
import { fullBoard } from './testing/fullBoard';

setRandom(seededRandom('speed'));

const open = () => createBoard({ store: fullBoard() });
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
