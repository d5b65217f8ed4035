import { expect, test } from 'vitest';
import { ByConfigEntityFinder } from '../../finders/ByConfigEntityFinder';
import { Input } from '../../input/Input';
import { TestBoard } from '../../testing/TestBoard';
import {
  GridCondition,
  HasEntityTutorialStepCondition,
  InputTutorialStepCondition,
} from './BoardStepConditions';
import { CompositeTutorialStepCondition, ReverseTutorialStepCondition } from './LogicalStepConditions';
import type { StepConditionRecord } from './Tutorial';
import type { TutorialStepConditions } from './TutorialStepCondition';

const plain: TutorialStepConditions = {
  hasEntity: new HasEntityTutorialStepCondition({ entityFinder: new ByConfigEntityFinder() }),
  grid: new GridCondition(),
  input: new InputTutorialStepCondition(),
};
const conditions: TutorialStepConditions = {
  ...plain,
  all: new CompositeTutorialStepCondition({ conditions: plain }),
  any: new CompositeTutorialStepCondition({ conditions: plain, orMode: true }),
  not: new ReverseTutorialStepCondition({ conditions: plain }),
};

type Questions = readonly (StepConditionRecord & Readonly<Record<string, unknown>>)[];

const has = (type: string, count?: number) => ({ type: 'hasEntity', grid: 'tiles', entity: { type }, count });
const hasEmptyCell = (answer: boolean) => ({ type: 'grid', grid: 'tiles', hasEmptyCell: answer });
const touched = (entity: object) => ({ type: 'input', entity });
const unknown = { type: 'unheard-of' };

const holding: Questions = [
  has('a1'),
  has('a1', 2),
  hasEmptyCell(true),
  touched({}),
  touched({ type: 'a1', components: ['drag'] }),
  { type: 'all', conditions: [] },
  { type: 'all', conditions: [has('a1'), touched({})] },
  { type: 'any', conditions: [unknown, has('b1'), has('a1')] },
  { type: 'not', condition: has('b1') },
  { type: 'not', condition: unknown },
  { type: 'not' },
];
const failing: Questions = [
  has('b1'),
  has('a1', 3),
  has('a1', 0),
  { ...has('a1'), grid: 'elsewhere' },
  hasEmptyCell(false),
  { type: 'grid', grid: 'tiles' },
  touched({ type: 'b1' }),
  touched({ components: ['drag', 'tap'] }),
  { type: 'any', conditions: [] },
  { type: 'all', conditions: [has('a1'), unknown] },
  { type: 'not', condition: has('a1') },
];

test.each([
  [true, holding],
  [false, failing],
])('what is %s of a board with two items, one of them touched', (expected, questions) => {
  const board = new TestBoard('a1 a1');
  board.world.getComponent('input')!.currentInput = new Input({ type: 'raw', data: board.spot(0, 0) });
  const others = questions.filter(
    (record) => conditions[record.type]!.check(record, board.world) !== expected,
  );
  expect(others).toEqual([]);
});
