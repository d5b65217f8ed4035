import { inBackground } from '#framework/inBackground';
import { Autosave } from '#framework/storage/Autosave';
import type { Board } from '#game/testing/Board';
import { system } from '#system/system';
import { time } from '#system/time';
import { Backend } from './Backend';
import { Broken } from './Broken';
import { rest, restLong } from './clockwork';
import { Device } from './Device';
import { Hands } from './Hands';
import { History } from './History';
import { Judge } from './Judge';
import type { BoardOp, DeviceOp, Op } from './Op';
import { type Progress, progressOf } from './progress';
import { Store } from './Store';
import { Visit } from './Visit';

/** Seconds until the last attempt at a request. */
const LONGEST_RETRY = 3;

/** Seconds. */
const STEP = 0.2;

export interface GameOptions {
  /** Decides what goes wrong with the network, and which merges and emits take a while to be shown. */
  chance: () => number;
  /** Errors that the game tells of. */
  complaints: string[];
}

/** A player's game over many restarts and two devices, held to its rules after every input. */
export class Game {
  readonly #options: GameOptions;
  readonly #backend: Backend;
  readonly #devices = [new Device(), new Device()] as const;
  readonly #history = new History();
  readonly #store = new Store();
  #device: Device = this.#devices[0];
  #visit!: Visit;
  #hands!: Hands;
  #judge!: Judge;
  #isWaiting = false;
  /** Seconds by which the clock has been set. */
  #clockError = 0;
  /** When the network was last at fault. */
  #lastTrouble = -Infinity;
  /** When the device last was full. What has waited for room is stored within a second. */
  #lastFull = -Infinity;
  restarts = 0;

  constructor(options: GameOptions) {
    this.#options = options;
    this.#backend = new Backend(options.chance);
  }

  /** In seconds of play. */
  get #now(): number {
    return time.now() / 1000 - this.#clockError;
  }

  get board(): Board {
    return this.#visit.board;
  }

  async start(): Promise<void> {
    await this.#restart(() => {});
  }

  async do(op: Op): Promise<void> {
    if (isOfDevice(op)) await this.#change(op);
    else await this.#play(op);
    if (this.#visit.isStopped) await this.#change({ op: 'leave' });
  }

  /** After ten minutes of peace there is something to do, and the backend has all that the device has. */
  async checkAlive(): Promise<void> {
    await this.do({ op: 'network', isOnline: true, trouble: 0 });
    for (let minute = 0; minute < 10; minute++) await this.do({ op: 'wait', seconds: 60 });
    this.#judge.checkAlive();
    if (!this.#store.isSettled) throw new Broken('delivered', 'The store still holds a payment');
    await this.do({ op: 'elsewhere' });
  }

  end(): void {
    this.#visit.kill();
  }

  async #play(op: BoardOp): Promise<void> {
    for (const step of stepsOf(op)) {
      this.#isWaiting = 'seconds' in step;
      // Not awaited: what is not done by the end of this turn would wait for a clock that stands still.
      this.#hands.do(step).catch(console.error);
      await restLong();
      this.#isWaiting = false;
      this.#complain();
      this.#judge.check(step, this.#hands.receipt);
      if (this.#backend.isFaulty) this.#lastTrouble = this.#now;
      this.#note();
    }
  }

  async #change(op: DeviceOp): Promise<void> {
    const [history, now] = [this.#history, this.#now];
    const hasRoom = !this.#device.isFull && now - this.#lastFull > 1;
    switch (op.op) {
      case 'clock':
        this.#clockError += op.seconds;
        return this.#visit.setClock(time.now() + op.seconds * 1000);
      case 'network':
        this.#backend.isOnline = op.isOnline;
        this.#backend.trouble = op.trouble;
        return;
      case 'room':
        if (this.#device.isFull) this.#lastFull = now;
        this.#device.isFull = op.isFull;
        return;
      case 'leave':
        this.#note();
        await this.board.leave();
        this.#visit.kill();
        return this.#restart((found) => (hasRoom ? history.checkLast(found) : history.check(found, now)));
      case 'kill':
        if (op.isLeaving) {
          // What the clock has changed since the last input is stored, too.
          this.#note();
          void this.board.leave();
        }
        this.#visit.kill(op.writes);
        await rest();
        // What is dead does not write an hour later.
        this.#visit.kill();
        return this.#restart((found) =>
          hasRoom ? history.checkRecent(found, now) : history.check(found, now),
        );
      case 'elsewhere': {
        const isReached = !this.#backend.isFaulty && now - this.#lastTrouble > LONGEST_RETRY;
        this.#note();
        await this.board.leave();
        // The page sends what waits.
        system.emit('hide');
        await restLong();
        this.#visit.kill();
        if (!isReached) this.#history.forgetPayments();
        this.#device = this.#devices.find((device) => device !== this.#device)!;
        return this.#restart((found) => (isReached ? history.checkLast(found) : history.check(found, now)));
      }
    }
  }

  async #restart(check: (found: Progress) => void): Promise<void> {
    this.#backend.isOnline = true;
    let found: Progress | null = null;
    while (!found) {
      this.restarts++;
      this.#visit = new Visit({
        ...this.#options,
        device: this.#device,
        backend: this.#backend,
        store: this.#store,
        onDelivery: (payment) => {
          this.#note();
          this.#history.noteDelivery(payment);
        },
        onConsume: (payment) => this.#history.noteConsumption(payment),
      });
      found = await this.#visit.start();
      if (found) continue;
      // The player tries again, and has better luck.
      this.#visit.kill();
      this.#backend.trouble = 0;
    }
    check(found);
    this.#history.note(found, this.#now);
    const board = await this.#visit.openBoard();
    await restLong();
    // What time brings by itself may be stored while the player waits: that, too, is a moment of play.
    this.#visit.autosave.on(Autosave.EVENT_WRITE, () => this.#isWaiting && this.#note());
    this.#complain();
    this.#hands = new Hands(board, this.#visit.payments);
    this.#judge = new Judge(board);
    this.#note();
    inBackground(this.#visit.payments.sync());
  }

  #note(): void {
    this.#history.note(progressOf(this.board), this.#now);
  }

  #complain(): void {
    const [first] = this.#options.complaints.splice(0);
    if (first) throw new Broken('no error', first);
  }
}

/** What has been waited for goes on between two steps, and not only at the end of a wait. */
function stepsOf(op: BoardOp): readonly BoardOp[] {
  if (op.op !== 'wait') return [op];
  const steps: BoardOp[] = [];
  let left = op.seconds;
  for (; left > STEP && steps.length < 10; left -= STEP) steps.push({ op: 'wait', seconds: STEP });
  return [...steps, { op: 'wait', seconds: left }];
}

const DEVICE_OPS = new Set<string>([
  'clock',
  'network',
  'room',
  'leave',
  'kill',
  'elsewhere',
] satisfies DeviceOp['op'][]);
const isOfDevice = (op: Op): op is DeviceOp => DEVICE_OPS.has(op.op);
