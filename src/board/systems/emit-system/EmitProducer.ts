import type { World } from '../../entities/World';
import { TapSystem } from '../../input/TapSystem';
import type { EmitData } from './EmitData';

/** Finds out which entities are to emit in this pass. */
export interface EmitProducer {
  produce(world: World): readonly EmitData[];
}

/** The generator that the player taps. */
export class OnTapEmitProducer implements EmitProducer {
  produce(world: World): readonly EmitData[] {
    const tap = world.getState(TapSystem.STATE_TAP)?.data;
    const grid = world.getEnabledComponent('tiles')?.grid;
    return grid && tap?.entity.hasEnabledComponent('emitOnTap')
      ? [{ trigger: 'emitOnTap', grid, ...tap }]
      : [];
  }
}
