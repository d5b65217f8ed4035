import { StateComponent } from './StateComponent';

type Create = () => StateComponent;

/** One motion for coming and another one for going; either may be missing. */
export class SplitStateComponent extends StateComponent {
  /** Called when they first play: a map has thousands of things, and few of them change while they are seen. */
  createEnter: Create | null = null;
  createExit: Create | null = null;
  #enter: StateComponent | null = null;
  #exit: StateComponent | null = null;

  override async initState(animate?: boolean): Promise<void> {
    await this.#enterPart()?.initState(animate);
    await this.#exitPart()?.initState(animate);
  }

  override async resetState(animate?: boolean): Promise<void> {
    await this.#enterPart()?.resetState(animate);
    await this.#exitPart()?.resetState(animate);
  }

  override async enterState(animate = true): Promise<void> {
    await this.#enterPart()?.enterState(animate);
  }

  override async exitState(animate = true): Promise<void> {
    await this.#exitPart()?.exitState(animate);
  }

  #enterPart(): StateComponent | null {
    return (this.#enter ??= this.createEnter?.() ?? null);
  }

  #exitPart(): StateComponent | null {
    return (this.#exit ??= this.createExit?.() ?? null);
  }
}
