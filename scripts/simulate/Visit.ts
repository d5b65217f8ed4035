import { DummyAnimation } from '#board/animations/DummyAnimation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { reaction } from '#board/systems/game-action/reaction';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import type { DI } from '#core/di/DI';
import { sleep } from '#core/time/sleep';
import type { Autosave } from '#framework/storage/Autosave';
import { createProgram, signIn } from '#framework/testing/createProgram';
import { silentTutorials } from '#game/merge/assembly/silentScreen';
import { describeProduct, type MoneyProduct, moneyProducts } from '#game/shop/offers/products';
import { createPurchaseHandler } from '#game/shop/payments/createPurchaseHandler';
import type { Board } from '#game/testing/Board';
import { createBoard } from '#game/testing/createBoard';
import { boardItems } from '#game/testing/newItems';
import { PaymentService } from '#platform/payments/PaymentService';
import { time } from '#system/time';
import type { Backend } from './Backend';
import { Broken } from './Broken';
import { isSettled } from './clockwork';
import type { Device } from './Device';
import { type Progress, storedProgress } from './progress';
import { Run } from './Run';
import type { Store } from './Store';

/** The longest time in milliseconds that an answer takes in a bad network. */
const LONGEST_WAY = 1000;

export interface VisitOptions {
  device: Device;
  store: Store;
  /**
   * `onDelivery` is called when the goods of a payment are being saved, and `onConsume` when the store deletes the
   * payment.
   */
  onDelivery: (payment: string) => void;
  onConsume: (payment: string) => void;
  backend: Backend;
  chance: () => number;
}

/** One run of the game on a device, from its start until it is killed. */
export class Visit {
  readonly #options: VisitOptions;
  readonly #run = new Run();
  readonly #killStore: (writes: number) => void;
  readonly #program: DI;
  #board: Board | null = null;
  #payments: PaymentService<MoneyProduct> | null = null;
  /** Whether the player has seen the message that the game must be reloaded. */
  isStopped = false;

  constructor(options: VisitOptions) {
    this.#options = options;
    const { store, kill } = options.device.open();
    this.#killStore = kill;
    this.#program = createProgram({
      backendUrl: 'http://backend',
      store,
      fetch: (...request) => this.#fetch(...request),
      run: async () => void (this.isStopped = true),
      ...boardItems,
    });
  }

  get autosave(): Autosave {
    return this.#program.create('Autosave');
  }

  /** Sells products for money. It is available as soon as the board is open. */
  get payments(): PaymentService<MoneyProduct> {
    return (this.#payments ??= this.#openPayments());
  }

  get board(): Board {
    if (!this.#board) throw new Error('The board is not open');
    return this.#board;
  }

  /** Returns the player's progress before the board changes it, or `null` if the game could not start. */
  async start(): Promise<Progress | null> {
    const program = this.#program;
    const ready = signIn(program, 'player').then(() => program.create('MetaSyncService').syncData());
    for (let step = 0; !(await isSettled(ready)); step++) {
      if (step > 1000) throw new Broken('starts', 'The game does not get to its start');
      if (this.isStopped || this.#is(0.01)) return null;
      time.setNow(time.now() + (step > 20 ? 500 : 0));
    }
    return storedProgress(program);
  }

  async openBoard(): Promise<Board> {
    const opening = createBoard({
      program: this.#program,
      createScreen: (parts) => ({ Reactions: [silentTutorials(parts), this.#shows] }),
    });
    while (!(await isSettled(opening))) time.setNow(time.now() + 100);
    return (this.#board = await opening);
  }

  setClock(now: number): void {
    this.#run.setClock(now);
  }

  /** Kills the game. The given number of writes still reaches the device. */
  kill(writes = 0): void {
    this.#killStore(writes);
    this.#run.kill();
  }

  #is(share: number): boolean {
    return this.#options.chance() < share;
  }

  #openPayments(): PaymentService<MoneyProduct> {
    const { store, onConsume, onDelivery } = this.#options;
    const program = this.#program;
    return new PaymentService({
      store: store.open(this.#run, onConsume),
      storeType: 'google-play',
      catalogue: moneyProducts,
      describe: describeProduct,
      screenLocker: { lock: async () => {}, unlock: async () => {} },
      nextTouch: () => new Promise(() => {}),
      deliver: (purchase, product) =>
        createPurchaseHandler({
          userManager: program.create('UserManager'),
          gateway: program.create('ServiceGateway'),
          progress: program.create('ProgressGateway'),
          autosave: {
            save: () => {
              onDelivery(purchase.transactionId);
              return this.autosave.save();
            },
          },
        })(purchase, product),
    });
  }

  async #fetch(...request: Parameters<Backend['fetch']>): ReturnType<Backend['fetch']> {
    const { backend, chance } = this.#options;
    const answer = await backend.fetch(...request);
    await sleep(backend.trouble * LONGEST_WAY * chance());
    return this.#run.isAlive ? answer : new Promise(() => {});
  }

  /** An animation for some of the merges and new items. It locks the board. */
  get #shows() {
    const show: GameActionBuilder = {
      build: () => [
        [{ animation: this.#is(0.05) ? new FunctionAnimation(() => sleep(300)) : new DummyAnimation() }],
      ],
    };
    return [reaction(MergeSystem.STATE_MERGE, show), reaction(EmitSystem.STATE_EMIT, show)];
  }
}
