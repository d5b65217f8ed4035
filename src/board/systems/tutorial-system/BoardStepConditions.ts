import { GridComponent } from '../../components/GridComponent';
import type { ComponentKey } from '../../entities/ComponentTypes';
import type { Grid } from '../../entities/Grid';
import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { ByConfigEntityFinder } from '../../finders/ByConfigEntityFinder';
import type { EntityQuery } from '../../finders/EntityQuery';
import type { StepConditionRecord } from './Tutorial';
import type { TutorialStepCondition } from './TutorialStepCondition';

/** The grid under that key of the world. */
function gridOf(world: World, key = ''): Grid | null {
  const component = world.getEnabledComponent(key);
  return component instanceof GridComponent ? component.grid : null;
}

export interface StateConditionRecord extends StepConditionRecord {
  /** An alias, or the name of the state itself. */
  readonly state?: string;
}

/** Whether a system has said so in this pass. */
export class StateTutorialStepCondition implements TutorialStepCondition {
  readonly #aliases: Readonly<Record<string, StateName>>;

  constructor({ aliases = {} }: { aliases?: Readonly<Record<string, StateName>> } = {}) {
    this.#aliases = aliases;
  }

  check({ state }: StateConditionRecord, world: World): boolean {
    return !!state && world.hasState([this.#aliases[state] ?? (state as StateName)]);
  }
}

export interface HasEntityConditionRecord extends StepConditionRecord {
  readonly grid?: string;
  readonly entity: EntityQuery;
  readonly count?: number;
}

/** Whether so many cells hold an entity of the kind. */
export class HasEntityTutorialStepCondition implements TutorialStepCondition {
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

export interface GridConditionRecord extends StepConditionRecord {
  readonly grid?: string;
  readonly hasEmptyCell?: boolean;
}

export class GridCondition implements TutorialStepCondition {
  check({ grid: key, hasEmptyCell }: GridConditionRecord, world: World): boolean {
    const grid = gridOf(world, key);
    return grid !== null && (grid.findCell((cell) => cell.isEmpty) !== null) === hasEmptyCell;
  }
}

export interface InputConditionRecord extends StepConditionRecord {
  readonly entity: { readonly type?: string; readonly components?: readonly ComponentKey[] };
}

/** Whether the player's last input was about an entity of the kind. */
export class InputTutorialStepCondition implements TutorialStepCondition {
  check({ entity: { type, components = [] } }: InputConditionRecord, world: World): boolean {
    const entity = world.getEnabledComponent('input')?.currentInput?.data.entity;
    return (
      !!entity &&
      (!type || entity.type === type) &&
      components.every((key) => entity.hasEnabledComponent(key))
    );
  }
}

export interface CurrentStepConditionRecord extends StepConditionRecord {
  readonly isCompleted?: boolean;
}

/** Whether the scenario of the running step has said that it is done. */
export class CurrentStepCondition implements TutorialStepCondition {
  check({ isCompleted }: CurrentStepConditionRecord, world: World): boolean {
    return (
      isCompleted !== undefined &&
      world.getEnabledComponent('tutorial')?.currentStep?.isCompleted === isCompleted
    );
  }
}
