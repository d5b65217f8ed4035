import { frames } from '#engine/frames';
import { random } from '#system/random';
import { StateComponent } from './StateComponent';

/** Combines several components for one state, which play together or one after another. */
export class CompositeStateComponent extends StateComponent {
  states: readonly StateComponent[] = [];
  chainMode = false;
  /** The shortest and the longest pause before the first component, in seconds. */
  delayRange = { from: 0, to: 0 };

  override initState(animate = false): Promise<void> {
    return this.#each(animate, (state) => state.initState(animate));
  }

  override resetState(animate = false): Promise<void> {
    return this.#each(animate, (state) => state.resetState(animate));
  }

  override enterState(animate = true): Promise<void> {
    return this.#each(animate, (state) => state.enterState(animate));
  }

  override exitState(animate = true): Promise<void> {
    return this.#each(animate, (state) => state.exitState(animate));
  }

  async #each(animate: boolean, change: (state: StateComponent) => Promise<void>): Promise<void> {
    const { from, to } = this.delayRange;
    if (animate && to > 0) await frames.pause(from + random() * (to - from));
    if (!this.chainMode) {
      await Promise.all(this.states.map(change));
      return;
    }
    for (const state of this.states) await change(state);
  }
}
