import { RemoveSystem } from '../RemoveSystem';
import type { EmitData } from './EmitData';
import { EmitSystem } from './EmitSystem';

/** Lets entities emit their contents when they are removed. */
export class EmitOnRemoveSystem extends EmitSystem {
  protected override getEmitData(): readonly EmitData[] {
    return this.world
      .pushed(RemoveSystem.STATE)
      .flatMap(({ grid, cell, entity }) =>
        grid && cell && entity.hasEnabledComponent('emitOnRemove')
          ? [{ trigger: 'emitOnRemove', grid, cell, entity }]
          : [],
      );
  }
}
