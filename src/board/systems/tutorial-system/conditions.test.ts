import { expect, test } from 'vitest';
import { ByConfigEntityFinder } from '../../finders/ByConfigEntityFinder';
import { Input } from '../../input/Input';
import { TestBoard } from '../../testing/TestBoard';
import {
  GridCondition,
  HasEntityTutorialStepCondition,
  type InputConditionRecord,
  InputTutorialStepCondition,
} from './BoardStepConditions';
import { CompositeTutorialStepCondition, ReverseTutorialStepCondition } from './LogicalStepConditions';
import {
  checkCondition,
  type StepConditionRecord,
  type TutorialStepConditions,
} from './TutorialStepCondition';

const plain: TutorialStepConditions = {
  hasEntity: new HasEntityTutorialStepCondition({ entityFinder: new ByConfigEntityFinder() }),
  grid: new GridCondition(),
  input: new InputTutorialStepCondition(),
};
const conditions: TutorialStepConditions = {
  ...plain,
  composite: new CompositeTutorialStepCondition({ conditions: plain }),
  compositeOr: new CompositeTutorialStepCondition({ conditions: plain, orMode: true }),
  reverse: new ReverseTutorialStepCondition({ conditions: plain }),
};

const has = (type: string, count?: number): StepConditionRecord<'hasEntity'> => ({
  type: 'hasEntity',
  grid: 'tiles',
  entity: { type },
  count,
});
const grid = (hasEmptyCell: boolean): StepConditionRecord => ({ type: 'grid', grid: 'tiles', hasEmptyCell });
const touched = (entity: InputConditionRecord['entity']): StepConditionRecord => ({ type: 'input', entity });
const unknown = { type: 'unheard-of' } as never;

const holding: readonly StepConditionRecord[] = [
  has('a1'),
  has('a1', 2),
  grid(true),
  touched({}),
  touched({ type: 'a1', components: ['drag'] }),
  { type: 'composite', conditions: [] },
  { type: 'composite', conditions: [has('a1'), touched({})] },
  { type: 'compositeOr', conditions: [unknown, has('b1'), has('a1')] },
  { type: 'reverse', condition: has('b1') },
  { type: 'reverse', condition: unknown },
  { type: 'reverse' },
];
const failing: readonly StepConditionRecord[] = [
  has('b1'),
  has('a1', 3),
  has('a1', 0),
  { ...has('a1'), grid: 'elsewhere' },
  grid(false),
  // @ts-expect-error The compiler finds a misspelt field.
  { type: 'grid', grid: 'tiles', hasEmptyCells: true },
  touched({ type: 'b1' }),
  touched({ components: ['drag', 'tap'] }),
  { type: 'compositeOr', conditions: [] },
  { type: 'composite', conditions: [has('a1'), unknown] },
  { type: 'reverse', condition: has('a1') },
];

test.each([
  [true, holding],
  [false, failing],
])('conditions that are %s for a board with two items, one of them touched', (expected, questions) => {
  const board = new TestBoard('a1 a1');
  board.world.getComponent('input')!.currentInput = new Input({ type: 'raw', data: board.spot(0, 0) });
  const others = questions.filter((record) => checkCondition(conditions, record, board.world) !== expected);
  expect(others).toEqual([]);
});
