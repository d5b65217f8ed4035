import type { World } from '../../entities/World';
import { TapSystem } from '../../input/TapSystem';
import type { EmitData } from './EmitData';

/** Returns the requests to emit that follow from the states of a pass. */
export interface EmitProducer {
  produce(world: World): readonly EmitData[];
}

/** Requests an emit of the generator that was tapped. */
export class OnTapEmitProducer implements EmitProducer {
  produce(world: World): readonly EmitData[] {
    const tap = world.getState(TapSystem.STATE_TAP)?.data;
    const grid = world.getEnabledComponent('tiles')?.grid;
    return grid && tap?.entity.hasEnabledComponent('emitOnTap')
      ? [{ trigger: 'emitOnTap', grid, ...tap }]
      : [];
  }
}
