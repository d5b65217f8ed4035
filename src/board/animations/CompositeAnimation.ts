import { Animation, play } from './Animation';

/** Animations that count as one. */
export class CompositeAnimation extends Animation {
  protected readonly children: Animation[];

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
    if (stopChildren) for (const child of this.children) await child.stop();
    return super.stop();
  }

  /** With its children: else it would never settle. */
  override skip(): void {
    for (const child of this.children) child.skip();
    super.skip();
  }
}

/** One after the other. */
export class ChainAnimation extends CompositeAnimation {
  override async run(): Promise<void> {
    for (const child of this.children) await play(child);
    this.finish();
  }
}

/** All at once. */
export class GroupAnimation extends CompositeAnimation {
  readonly #resolveAny: boolean;

  /** With `resolveAny`, what follows waits only for the first that is through. */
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
