import type { World } from '../../entities/World';
import { RemoveSystem } from '../RemoveSystem';
import { PipelineProcessSystem } from '../System';
import { ChangeEntitySystem } from './ChangeEntitySystem';

/** Tells of entities that have left the board by turning into others. */
export class RemoveOnChangeEntitySystem extends PipelineProcessSystem {
  static readonly KEY = 'removeOnChangeEntitySystem';

  readonly #world: World;

  constructor({ world }: { world: World }) {
    super();
    this.#world = world;
  }

  override process(): boolean {
    for (const { prevEntity } of this.#world.getState(ChangeEntitySystem.STATE_CHANGE_ENTITY)?.data ?? [])
      this.#world.pushState(RemoveSystem.STATE, { entity: prevEntity });
    return false;
  }
}
