import type { StateName } from '../../entities/State';
import { RemoveSystem } from '../RemoveSystem';
import type { EmitData } from './EmitData';
import { EmitSystem, type EmitSystemOptions } from './EmitSystem';

export interface EmitAutoSystemOptions extends EmitSystemOptions {
  /** States after which an emitter may have an empty cell beside it or a part of its charge again. */
  triggerStates: readonly StateName[];
}

/** Lets emitters that work without taps fill the empty cells beside them. */
export class EmitAutoSystem extends EmitSystem {
  readonly #triggerStates: readonly StateName[];
  #isPostponed = false;

  constructor({ triggerStates, ...options }: EmitAutoSystemOptions) {
    super(options);
    this.#triggerStates = triggerStates;
  }

  protected override getEmitData(): readonly EmitData[] {
    const isDue = this.#isPostponed || this.world.hasState(this.#triggerStates);
    // Wait a pass when a box was removed: its contents will be put into its cell by a later system.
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
