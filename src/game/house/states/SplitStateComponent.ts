import { StateComponent } from './StateComponent';

type Create = () => StateComponent;

/** Combines one motion for entering the state with another one for leaving it. Both are optional. */
export class SplitStateComponent extends StateComponent {
  /** Called at the first use: a map has thousands of objects, and only few of them change during a visit. */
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
