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

/** Seconds until the last attempt to send a request. */
const LONGEST_RETRY = 3;

/** The length of a step in seconds. */
const STEP = 0.2;

export interface GameOptions {
  /**
   * Returns random numbers. They decide which requests fail, and which merges and new items are shown by an animation.
   */
  chance: () => number;
  /** Errors that the game has reported. */
  complaints: string[];
}

/** A player's game with many restarts and two devices. After every input, it checks the rules. */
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
  /** Seconds by which the device's clock is wrong. */
  #clockError = 0;
  /** The last time at which the network failed. */
  #lastTrouble = -Infinity;
  /** The last time at which the device was full. Changes that could not be saved then are saved within a second. */
  #lastFull = -Infinity;
  restarts = 0;

  constructor(options: GameOptions) {
    this.#options = options;
    this.#backend = new Backend(options.chance);
  }

  /** The time in seconds, without changes of the clock. */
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

  /** After ten minutes without failures, the player can continue, and the backend has all the data of the device. */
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
      // This call is not awaited. If it waits for the clock, which does not move here, the promise would never resolve.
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
          // The changes since the last input are saved, too.
          this.#note();
          void this.board.leave();
        }
        this.#visit.kill(op.writes);
        await rest();
        // A run of the game that was killed must not write anything later.
        this.#visit.kill();
        return this.#restart((found) =>
          hasRoom ? history.checkRecent(found, now) : history.check(found, now),
        );
      case 'elsewhere': {
        const isReached = !this.#backend.isFaulty && now - this.#lastTrouble > LONGEST_RETRY;
        this.#note();
        await this.board.leave();
        // When the page is hidden, it sends its pending changes.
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
      // The player tries again, and this time the network works.
      this.#visit.kill();
      this.#backend.trouble = 0;
    }
    check(found);
    this.#history.note(found, this.#now);
    const board = await this.#visit.openBoard();
    await restLong();
    // Changes that time brings can be saved while the player waits, so this state must be recorded, too.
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

/** Splits a wait into steps, so that pending work continues between them, and not only at the end. */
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
