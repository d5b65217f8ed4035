import type { StateName } from '../../entities/State';
import { RemoveSystem } from '../RemoveSystem';
import type { EmitData } from './EmitData';
import { EmitSystem, type EmitSystemOptions } from './EmitSystem';

export interface EmitAutoSystemOptions extends EmitSystemOptions {
  /** After any of these, an emitter may have room or a charge again. */
  triggerStates: readonly StateName[];
}

/** Lets emitters that need no tap fill what is free beside them. */
export class EmitAutoSystem extends EmitSystem {
  readonly #triggerStates: readonly StateName[];
  #isPostponed = false;

  constructor({ triggerStates, ...options }: EmitAutoSystemOptions) {
    super(options);
    this.#triggerStates = triggerStates;
  }

  protected override getEmitData(): readonly EmitData[] {
    const isDue = this.#isPostponed || this.world.hasState(this.#triggerStates);
    // A box that broke in this pass has yet to leave its contents: until then its cell only looks free.
    this.#isPostponed =
      isDue &&
      this.world.pushed(RemoveSystem.STATE).some(({ entity }) => entity.hasEnabledComponent('emitOnRemove'));
    if (!isDue || this.#isPostponed) return [];
    return this.world
      .placed('emitAuto')
      .filter(({ component }) => component.enable)
      .map(({ grid, cell, entity }) => ({ trigger: 'emitAuto', grid, cell, entity }));
  }
}
