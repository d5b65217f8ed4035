import { play } from '../../animations/Animation';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import type { AnimationData, AnimationGroups } from './GameActionBuilder';
import type { Reaction, ReactionTable, ReactionType } from './reaction';

interface QueuedReaction {
  readonly type: ReactionType;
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
  readonly #unsettled = new Set<AnimationData['animation']>();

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

  /** Drop the animations of a run that has failed. Later ones of the same entities would wait for them for ever. */
  override preProcess(): void {
    drop(this.#queue);
    this.#queue = [];
  }

  override process(): boolean {
    this.#collect();
    return false;
  }

  override postProcess(): void {
    this.animate();
  }

  /** Plays the animations of the run. */
  animate(): void {
    this.#collect();
    const queue = this.#queue;
    this.#queue = [];
    if (queue.length > 0) void this.#playQueue(queue);
    // In a microtask, so that the caller that started the run can add its listener before.
    else queueMicrotask(() => this.events.announce(GameActionSystem.EVENT_END));
  }

  #collect(): void {
    for (const stage of this.#table) {
      const queued = stage.flatMap((reaction) => this.#build(reaction) ?? []);
      if (queued.length > 0) this.#queue.push(queued);
    }
  }

  /** Logs the errors of a builder: they must not stop the rules. */
  #build({ state, type, build }: Reaction): QueuedReaction | null {
    try {
      const groups = build(this.world);
      if (groups.length === 0) return null;
      enqueue(groups.flat());
      return { type, groups };
    } catch (error) {
      console.error(`Reaction failed: ${String(state)}`, error);
      return null;
    }
  }

  async #playQueue(queue: Queue): Promise<void> {
    this.#activeQueues++;
    this.world.lockInput();
    // Of this queue alone: an animation of a later run can wait for one of this queue.
    const chain = { settled: Promise.resolve() };
    for (const stage of queue)
      await Promise.all(stage.flatMap((reaction) => this.#playReaction(reaction, chain)));
    this.world.unlockInput();
    this.#activeQueues--;
    if (this.#activeQueues === 0) this.events.announce(GameActionSystem.EVENT_END);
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
      // Without a value: it would hold those of all earlier links.
      chain.settled = Promise.allSettled([chain.settled, ...settledGroups]).then(() => {});
      const gate = type === 'settled' ? chain.settled : Promise.allSettled(predecessors);
      settledGroups = [...settledGroups, ...group.map(({ animation }) => animation.settled)];
      return group.map((record) => this.#playAnimation(record, gate));
    });
  }

  async #playAnimation({ target, animation }: AnimationData, gate: Promise<unknown>): Promise<void> {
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

/** Removes the animations from the queues and ends them, so that nothing waits for them. */
function drop(queue: Queue): void {
  for (const { target, animation } of queue.flat().flatMap(({ groups }) => groups.flat())) {
    const queue = target?.getComponent('animation');
    queue?.removeAnimation(animation);
    queue?.removeSettledAnimation(animation);
    animation.skip();
  }
}
