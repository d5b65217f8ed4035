import { Animation, play } from './Animation';

/** Several animations that are played as one. */
class CompositeAnimation extends Animation {
  protected readonly children: Animation[];
  /** Whether `stop` has also stopped the children. */
  protected isWhollyStopped = false;

  constructor(children: readonly Animation[] = []) {
    super();
    this.children = [...children];
  }

  override get settled(): Promise<unknown> {
    return Promise.all(this.children.map((child) => child.settled));
  }

  add(animation: Animation): void {
    this.children.push(animation);
  }

  override async stop(stopChildren = false): Promise<void> {
    this.isWhollyStopped ||= stopChildren;
    if (stopChildren) for (const child of this.children) await child.stop(true);
    return super.stop();
  }

  /** Skips the children as well, because `settled` waits for them. */
  override skip(): void {
    for (const child of this.children) child.skip();
    super.skip();
  }
}

/** Runs its children one after the other. */
export class ChainAnimation extends CompositeAnimation {
  override async run(): Promise<void> {
    for (const child of this.children) {
      if (this.isWhollyStopped) child.skip();
      else await play(child);
    }
    this.finish();
  }
}

/** Runs its children at the same time. */
export class GroupAnimation extends CompositeAnimation {
  readonly #resolveAny: boolean;

  /** With `resolveAny`, `wait` resolves when the first child has ended, otherwise when all have. */
  constructor(children: readonly Animation[] = [], resolveAny = false) {
    super(children);
    this.#resolveAny = resolveAny;
  }

  override async run(): Promise<void> {
    const runs = this.children.map(play);
    await (this.#resolveAny && runs.length > 0 ? Promise.race(runs) : Promise.all(runs));
    this.finish();
  }
}
