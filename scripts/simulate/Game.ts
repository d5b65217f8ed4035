import { DummyAnimation } from '#board/animations/DummyAnimation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { reaction } from '#board/systems/game-action/reaction';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { later } from '#core/time/later';
import { createProgram, signIn } from '#framework/testing/createProgram';
import { silentTutorials } from '#game/merge/assembly/silentScreen';
import type { Board } from '#game/merge/testing/Board';
import { createBoard } from '#game/merge/testing/createBoard';
import { boardItems } from '#game/merge/testing/MemoryPlayer';
import { time } from '#system/time';
import { Backend } from './Backend';
import { Broken } from './Broken';
import { Device } from './Device';
import { Hands } from './Hands';
import { History } from './History';
import { Judge } from './Judge';
import type { DeviceOp, Op } from './Op';
import { progressOf, storedProgress, type Progress } from './progress';
import { Run } from './Run';

export interface GameOptions {
  /** Decides what goes wrong with the network, and which merges and emits take a while to be shown. */
  chance: () => number;
  /** Errors that the game tells of. */
  complaints: string[];
}

/** One run of the game on one of the player's devices. */
interface Visit {
  run: Run;
  board: Board;
  hands: Hands;
  judge: Judge;
  /** Ends it; the device may store so many more writes. */
  kill(writes: number): void;
}

/** A player's game over many restarts and two devices, held to its rules after every input. */
export class Game {
  readonly #options: GameOptions;
  readonly #backend: Backend;
  readonly #history = new History();
  #devices = [new Device(), new Device()];
  #visit: Visit | null = null;
  /** The player has been told that the game must be reloaded. */
  #isStopped = false;
  /** Seconds of play. */
  #now = 0;
  restarts = 0;

  constructor(options: GameOptions) {
    this.#options = options;
    this.#backend = new Backend(options.chance);
  }

  get board(): Board {
    return this.#open.board;
  }

  async start(): Promise<void> {
    this.#history.note(await this.#restart(), this.#now);
    this.#note();
  }

  async do(op: Op): Promise<void> {
    if (isOfDevice(op)) await this.#change(op);
    else {
      const { hands, judge } = this.#open;
      await hands.do(op);
      await rest();
      this.#complain();
      judge.check(op);
      if ('seconds' in op) this.#now += op.seconds;
      this.#note();
    }
    if (this.#isStopped) await this.#change({ op: 'leave' });
  }

  /** After ten minutes of peace there must be something to do. */
  async checkAlive(): Promise<void> {
    for (let minute = 0; minute < 10; minute++) await this.do({ op: 'wait', seconds: 60 });
    this.#open.judge.checkAlive();
  }

  end(): void {
    this.#visit?.kill(0);
  }

  get #open(): Visit {
    if (!this.#visit) throw new Error('The game is not open');
    return this.#visit;
  }

  get #device(): Device {
    return this.#devices[0]!;
  }

  async #change(op: DeviceOp): Promise<void> {
    switch (op.op) {
      case 'clock':
        return this.#open.run.setClock(time.now() + op.seconds * 1000);
      case 'network':
        Object.assign(this.#backend, op);
        return;
      case 'room':
        this.#device.isFull = op.isFull;
        return;
      case 'leave': {
        const isWell = !this.#device.isFull;
        await this.#leave();
        const found = await this.#restart();
        if (isWell) this.#history.checkLast(found);
        else this.#history.check(found, this.#now);
        break;
      }
      case 'kill': {
        const isWell = !this.#device.isFull;
        if (op.isLeaving) void this.board.leave();
        this.#open.kill(op.writes);
        await rest();
        const found = await this.#restart();
        if (isWell) this.#history.checkRecent(found, this.#now);
        else this.#history.check(found, this.#now);
        break;
      }
      case 'elsewhere': {
        const { isOnline, trouble } = this.#backend;
        await this.#leave(true);
        this.#devices.reverse();
        const found = await this.#restart();
        if (isOnline && trouble === 0) this.#history.checkLast(found);
        else this.#history.check(found, this.#now);
      }
    }
    this.#note();
  }

  async #leave(isOnline = false): Promise<void> {
    this.#note();
    await this.board.leave();
    await rest();
    // The page is hidden, and what waits to be sent is on its way.
    for (let step = 0; step < 10 && isOnline; step++) {
      time.setNow(time.now());
      await rest();
    }
    this.#open.kill(0);
  }

  /** Returns what the player has by then, before the board has made anything of it. */
  async #restart(): Promise<Progress> {
    this.restarts++;
    Object.assign(this.#backend, { isOnline: true });
    const run = new Run();
    const { store, kill } = this.#device.open();
    this.#isStopped = false;
    const program = createProgram({
      backendUrl: 'http://backend',
      store,
      fetch: (...request) => this.#fetch(run, ...request),
      run: async () => void (this.#isStopped = true),
      ...boardItems,
    });
    const ready = signIn(program, 'player').then(() => program.create('MetaSyncService').syncData());
    for (let step = 0; !(await isSettled(ready)); step++) {
      if (step > 1000) throw new Broken('starts', 'The game does not get to its start');
      time.setNow(time.now() + (step > 20 ? 500 : 0));
      if (!this.#isStopped) continue;
      // The player reloads, and has better luck.
      run.kill();
      Object.assign(this.#backend, { trouble: 0 });
      return this.#restart();
    }
    const found = await storedProgress(program);
    const opening = createBoard({
      program,
      surroundings: { StoryTaskCheck: (story) => story !== this.#visit?.board.player.storyTask?.id },
      createScreen: (parts) => ({ Reactions: [silentTutorials(parts), this.#shows] }),
    });
    while (!(await isSettled(opening))) time.setNow(time.now() + 100);
    const board = await opening;
    this.#complain();
    this.#visit = {
      run,
      board,
      hands: new Hands(board),
      judge: new Judge(board),
      kill: (writes) => {
        kill(writes);
        run.kill();
      },
    };
    return found;
  }

  async #fetch(run: Run, ...request: Parameters<Backend['fetch']>): ReturnType<Backend['fetch']> {
    const answer = await this.#backend.fetch(...request);
    await new Promise<void>((arrive) => later(arrive, this.#backend.trouble * 1000 * this.#options.chance()));
    return run.isAlive ? answer : new Promise(() => {});
  }

  /** The board is locked while some of the merges and emits are shown. */
  get #shows() {
    const show: GameActionBuilder = {
      build: () => {
        const isSlow = this.#options.chance() < 0.05;
        const pause = () => new Promise<void>((end) => later(end, 300));
        return [[{ animation: isSlow ? new FunctionAnimation(pause) : new DummyAnimation() }]];
      },
    };
    return [reaction(MergeSystem.STATE_MERGE, show), reaction(EmitSystem.STATE_EMIT, show)];
  }

  #note(): void {
    this.#history.note(progressOf(this.board), this.#now);
  }

  #complain(): void {
    const [first] = this.#options.complaints.splice(0);
    if (first) throw new Broken('no error', first);
  }
}

const DEVICE_OPS: readonly string[] = [
  'clock',
  'network',
  'room',
  'leave',
  'kill',
  'elsewhere',
] satisfies DeviceOp['op'][];
const isOfDevice = (op: Op): op is DeviceOp => DEVICE_OPS.includes(op.op);

/** Lets everything happen that does not wait for the clock. */
async function rest(): Promise<void> {
  for (let step = 0; step < 50; step++) await Promise.resolve();
}

async function isSettled(promise: Promise<unknown>): Promise<boolean> {
  let isDone = false;
  const end = () => void (isDone = true);
  promise.then(end, end);
  await rest();
  return isDone;
}
