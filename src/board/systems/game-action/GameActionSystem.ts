import { type Animation, play } from '../../animations/Animation';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import type { AnimationData, AnimationGroups } from './GameActionBuilder';
import type { Reaction, ReactionOptions, ReactionTable } from './reaction';

interface QueuedReaction extends Required<ReactionOptions> {
  readonly groups: AnimationGroups;
}

type Queue = readonly (readonly QueuedReaction[])[];

export interface GameActionSystemOptions {
  world: World;
  pipeline?: ReactionTable;
}

/**
 * Plays the animations of world states. In each pass it lets the builders of the reaction table create them. After
 * the run it plays them stage by stage, those of one entity in the order of their creation. Inputs are locked
 * meanwhile.
 */
export class GameActionSystem extends PipelineProcessSystem {
  static readonly TYPE_WAIT = 'wait';
  static readonly TYPE_SETTLED = 'settled';
  /** All stages have been played, up to the `wait` of their animations. */
  static readonly EVENT_END = 'end';
  /** All animations have settled. */
  static readonly EVENT_SETTLED_END = 'settled_end';

  #table: ReactionTable;
  #queue: (readonly QueuedReaction[])[] = [];
  #activeQueues = 0;
  readonly #started = new WeakSet<Animation>();
  readonly #unsettled = new Set<Animation>();
  #isSkipping = false;
  /** The stages that `skipAnimations` must still play. */
  #finalQueue: Queue = [];

  constructor({ world, pipeline = [] }: GameActionSystemOptions) {
    super({ world });
    this.#table = pipeline;
  }

  setPipeline(table: ReactionTable): void {
    this.#table = table;
  }

  /** Whether all animations have settled. */
  isStandby(): boolean {
    return this.#unsettled.size === 0;
  }

  get hasActiveAnimationPipeline(): boolean {
    return this.#activeQueues > 0;
  }

  /** Drop the animations of a run that has failed. Later ones of the same entities would wait for them for ever. */
  override preProcess(): void {
    drop(this.#queue, this.#started);
    this.#queue = [];
  }

  override process(): boolean {
    this.#collect();
    return false;
  }

  override postProcess(): void {
    this.animate();
  }

  /** Plays the animations of the run. A silent call does not announce the end. */
  animate(silent = false): void {
    this.#collect();
    const queue = this.#queue;
    this.#queue = [];
    if (queue.length > 0) void this.#playQueue(this.prepareQueue(queue), silent);
    // In a microtask, so that the caller that started the run can add its listener before.
    else if (!silent) queueMicrotask(() => this.events.announce(GameActionSystem.EVENT_END));
  }

  /** Returns the stages of a queue that are still to be played. To be called before each of them. */
  prepareQueue(queue: Queue): Queue {
    if (this.#isSkipping) {
      drop(queue, this.#started);
      return [];
    }
    if (this.#finalQueue.length === 0) {
      const stages = queue.map((stage) => stage.filter(({ skippable }) => !skippable));
      const [first, ...rest] = stages.filter((stage) => stage.length > 0);
      if (first) this.#finalQueue = [first.map((reaction) => ({ ...reaction, type: 'wait' })), ...rest];
    }
    return queue;
  }

  /**
   * Goes straight to the first stage with reactions that may not be skipped, and drops all other animations that have
   * not started. Does nothing when there is no such stage. Skipping ends when no queue is playing any more.
   */
  skipAnimations(): void {
    if (this.#isSkipping || this.#finalQueue.length === 0) return;
    this.#isSkipping = true;
    void this.#playQueue(this.#finalQueue);
  }

  resetFinalQueue(): void {
    this.#finalQueue = [];
  }

  #collect(): void {
    for (const stage of this.#table) {
      const queued = stage.flatMap((reaction) => this.#build(reaction) ?? []);
      if (queued.length > 0) this.#queue.push(queued);
    }
  }

  /** Logs the errors of a builder: they must not stop the rules. */
  #build({ states, type, skippable, build }: Reaction): QueuedReaction | null {
    try {
      const groups = build(this.world);
      if (groups.length === 0) return null;
      enqueue(groups.flat());
      return { type, skippable, groups };
    } catch (error) {
      console.error(`Reaction failed: ${states.map(String).join(', ')}`, error);
      return null;
    }
  }

  async #playQueue(queue: Queue, silent = false): Promise<void> {
    this.#activeQueues++;
    this.world.lockInput();
    // Wait only for animations of this queue. Those of a later run can themselves wait for one of this queue.
    const chain = { settled: Promise.resolve() };
    for (let [stage, ...rest] = queue; stage; [stage, ...rest] = this.prepareQueue(rest))
      await Promise.all(stage.flatMap((reaction) => this.#playReaction(reaction, chain)));
    this.world.unlockInput();
    this.#activeQueues--;
    if (this.#activeQueues > 0) return;
    this.#isSkipping = false;
    this.resetFinalQueue();
    if (!silent) this.events.announce(GameActionSystem.EVENT_END);
  }

  #playReaction({ type, groups }: QueuedReaction, chain: { settled: Promise<void> }): Promise<void>[] {
    const own = new Set<unknown>();
    const predecessors: Promise<unknown>[] = [];
    let settledGroups: Promise<unknown>[] = [];
    return groups.flatMap((group) => {
      for (const { animation } of group) own.add(animation);
      for (const { target, animation } of group) {
        const queued = target?.getComponent('animation')?.animations ?? [];
        const before = queued[queued.indexOf(animation) - 1];
        if (before && !own.has(before)) predecessors.push(before.wait);
      }
      // Resolve without a value. It would otherwise keep the results of all earlier groups in memory.
      chain.settled = Promise.allSettled([chain.settled, ...settledGroups]).then(() => {});
      const gate = type === 'settled' ? chain.settled : Promise.allSettled(predecessors);
      settledGroups = [...settledGroups, ...group.map(({ animation }) => animation.settled)];
      return group.map((record) => this.#playAnimation(record, gate));
    });
  }

  async #playAnimation({ target, animation }: AnimationData, gate: Promise<unknown>): Promise<void> {
    // The animation may have started before its queue was skipped.
    if (this.#started.has(animation)) return animation.wait;
    this.#started.add(animation);
    const queue = target?.getComponent('animation');
    this.#unsettled.add(animation);
    const settle = () => {
      queue?.removeSettledAnimation(animation);
      this.#unsettled.delete(animation);
      if (this.isStandby()) this.events.announce(GameActionSystem.EVENT_SETTLED_END);
    };
    animation.settled.then(settle, settle);

    await gate;
    await play(animation);
    queue?.removeAnimation(animation);
  }
}

/** Appends the animations to the queues of their entities. */
function enqueue(records: readonly AnimationData[]): void {
  const queues = records.map(({ target }) => target && target.getComponent('animation'));
  if (records.some(({ target }, i) => target && !queues[i]))
    throw new Error('Target must has AnimationComponent');
  records.forEach(({ animation }, i) => queues[i]?.addAnimation(animation));
}

/** Removes animations that have not begun from the queues and ends them, so that nothing waits for them. */
function drop(queue: Queue, started: WeakSet<Animation>): void {
  for (const { target, animation } of queue.flat().flatMap(({ groups }) => groups.flat())) {
    if (started.has(animation)) continue;
    const queue = target?.getComponent('animation');
    queue?.removeAnimation(animation);
    queue?.removeSettledAnimation(animation);
    animation.skip();
  }
}
