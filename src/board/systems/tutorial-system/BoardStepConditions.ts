import { GridComponent } from '../../components/GridComponent';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Grid } from '../../entities/Grid';
import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { ByConfigEntityFinder } from '../../finders/ByConfigEntityFinder';
import type { EntityQuery } from '../../finders/EntityQuery';
import type { TutorialStepCondition } from './TutorialStepCondition';

declare module './TutorialStepCondition' {
  interface StepConditions {
    state: StateConditionRecord;
    hasEntity: HasEntityConditionRecord;
    grid: GridConditionRecord;
    input: InputConditionRecord;
    currentStep: CurrentStepConditionRecord;
  }
}

/** Returns the grid of the world component with the key. */
function gridOf(world: World, key = ''): Grid | null {
  const component = world.getEnabledComponent(key);
  return component instanceof GridComponent ? component.grid : null;
}

export interface StateConditionRecord {
  /** The name of the state, or an alias of it. */
  readonly state?: string;
}

/** Holds when the state is present in this pass. */
export class StateTutorialStepCondition implements TutorialStepCondition<StateConditionRecord> {
  readonly #aliases: Readonly<Record<string, StateName>>;

  constructor({ aliases = {} }: { aliases?: Readonly<Record<string, StateName>> } = {}) {
    this.#aliases = aliases;
  }

  check({ state }: StateConditionRecord, world: World): boolean {
    return !!state && world.hasState([this.#aliases[state] ?? (state as StateName)]);
  }
}

export interface HasEntityConditionRecord {
  readonly grid?: string;
  readonly entity: EntityQuery;
  readonly count?: number;
}

/** Holds when the given number of cells has an entity that fits the query. */
export class HasEntityTutorialStepCondition implements TutorialStepCondition<HasEntityConditionRecord> {
  readonly #finder: ByConfigEntityFinder;

  constructor({ entityFinder }: { entityFinder: ByConfigEntityFinder }) {
    this.#finder = entityFinder;
  }

  check({ grid, entity, count = 1 }: HasEntityConditionRecord, world: World): boolean {
    let found = 0;
    return !!gridOf(world, grid)?.findCell(
      (cell) => this.#finder.find(cell.entities, entity) !== null && ++found === count,
    );
  }
}

export interface GridConditionRecord {
  readonly grid?: string;
  readonly hasEmptyCell?: boolean;
}

export class GridCondition implements TutorialStepCondition<GridConditionRecord> {
  check({ grid: key, hasEmptyCell }: GridConditionRecord, world: World): boolean {
    const grid = gridOf(world, key);
    return grid !== null && (grid.findCell((cell) => cell.isEmpty) !== null) === hasEmptyCell;
  }
}

export interface InputConditionRecord {
  readonly entity: { readonly type?: string; readonly components?: readonly ComponentKey[] };
}

/** Holds when the last input was for an entity of the given type with the given components. */
export class InputTutorialStepCondition implements TutorialStepCondition<InputConditionRecord> {
  check({ entity: { type, components = [] } }: InputConditionRecord, world: World): boolean {
    const entity = world.getEnabledComponent('input')?.currentInput?.data.entity;
    return (
      !!entity &&
      (!type || entity.type === type) &&
      components.every((key) => entity.hasEnabledComponent(key))
    );
  }
}

export interface CurrentStepConditionRecord {
  readonly isCompleted?: boolean;
}

/** Holds when the current step is completed, or when it is not, as the record says. */
export class CurrentStepCondition implements TutorialStepCondition<CurrentStepConditionRecord> {
  check({ isCompleted }: CurrentStepConditionRecord, world: World): boolean {
    return (
      isCompleted !== undefined &&
      world.getEnabledComponent('tutorial')?.currentStep?.isCompleted === isCompleted
    );
  }
}
