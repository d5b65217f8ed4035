import type { World } from '../../entities/World';

/**
 * The fields that conditions of tutorial steps have, by their type. The file of each condition adds its own:
 *
 *     declare module '#board/systems/tutorial-system/TutorialStepCondition' {
 *       interface StepConditions {
 *         grid: { readonly grid?: string; readonly hasEmptyCell?: boolean };
 *       }
 *     }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the conditions fill it
export interface StepConditions {}

type ConditionType = keyof StepConditions;

/** The record of a condition in a tutorial. `type` names the `TutorialStepCondition` that checks it. */
export type StepConditionRecord<Type extends ConditionType = ConditionType> = {
  [Key in Type]: { readonly type: Key } & StepConditions[Key];
}[Type];

/** Checks the conditions of one type. */
export interface TutorialStepCondition<Fields = unknown> {
  readonly check: (record: Fields, world: World) => boolean;
}

/** The conditions by the type of their records. */
export type TutorialStepConditions = {
  readonly [Type in ConditionType]?: TutorialStepCondition<StepConditions[Type]>;
};

/** Returns whether the condition holds, or null when there is none of its type. */
export function checkCondition<Type extends ConditionType>(
  conditions: TutorialStepConditions,
  record: StepConditionRecord<Type>,
  world: World,
): boolean | null {
  const condition: TutorialStepCondition<StepConditions[Type]> | undefined = conditions[record.type];
  return condition?.check(record, world) ?? null;
}
