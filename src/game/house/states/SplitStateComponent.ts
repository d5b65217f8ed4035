import { StateComponent } from './StateComponent';

type Create = () => StateComponent;

/** One motion for coming and another one for going; either may be missing. */
export class SplitStateComponent extends StateComponent {
  /** Called when they first play: a map has thousands of things, and few of them change while they are seen. */
  createEnter: Create | null = null;
  createExit: Create | null = null;
  #enter: StateComponent | null = null;
  #exit: StateComponent | null = null;

  override async enterState(animate = true): Promise<void> {
    this.#enter ??= this.createEnter?.() ?? null;
    await this.#enter?.enterState(animate);
  }

  override async exitState(animate = true): Promise<void> {
    this.#exit ??= this.createExit?.() ?? null;
    await this.#exit?.exitState(animate);
  }
}
