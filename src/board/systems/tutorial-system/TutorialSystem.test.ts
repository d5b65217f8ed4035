import { expect, test, vi } from 'vitest';
import { TutorialComponent } from '../../components/TutorialComponent';
import { setState } from '../../entities/State';
import { TestBoard } from '../../testing/TestBoard';
import { PipelineProcessSystem } from '../System';
import { CurrentStepCondition, StateTutorialStepCondition } from './BoardStepConditions';
import { type StepBlock, Tutorial, TutorialStep, type TutorialStepRecord } from './Tutorial';
import { type TutorialData, TutorialDataLoader } from './TutorialDataLoader';
import type { StepConditionRecord } from './TutorialStepCondition';
import { ScenarioStepStrategy } from './TutorialStepStrategy';
import { TutorialSystem } from './TutorialSystem';

const { STATE_START_TUTORIAL_STEP, STATE_COMPLETE_TUTORIAL_STEP, STATE_COMPLETE_TUTORIAL } = TutorialSystem;

const plays = (name: string): StepBlock => ({ scenario: [[{ type: name }]] });
const when = (state: string): StepConditionRecord => ({ type: 'state', state });

/** Two steps, each of which ends when the state of its name is set. */
const twoSteps: TutorialStepRecord[] = ['one', 'two'].map((name) => ({
  type: 'scenario',
  data: { start: plays(`start ${name}`), complete: { ...plays(`end ${name}`), condition: when(name) } },
}));

function setUp(
  tutorials: Record<string, TutorialStepRecord[]>,
  saved?: TutorialData,
  isDue: (key: string) => boolean = () => true,
) {
  const board = new TestBoard();
  const { world } = board;
  const progress = new TutorialComponent();
  world.addComponent('tutorial', progress);
  new TutorialDataLoader({ world }).load('tutorial', saved);
  const create = (key: string) => {
    const steps = tutorials[key];
    return steps ? new Tutorial({ key, steps: steps.map((step) => new TutorialStep(step)) }) : null;
  };
  const system = new TutorialSystem({
    world,
    strategies: {
      scenario: new ScenarioStepStrategy({
        conditions: { state: new StateTutorialStepCondition(), currentStep: new CurrentStepCondition() },
      }),
    },
    tutorialRegistry: {
      isDue,
      getTutorial: create,
      getNextTutorial: (current) =>
        create(Object.keys(tutorials).find((key) => key !== current && isDue(key)) ?? ''),
    },
  });

  /** Makes one run in which the states are set. Returns the scenarios to play, in order. */
  const run = (...states: string[]) => {
    const played: string[] = [];
    const listen = () => {
      for (const name of [STATE_COMPLETE_TUTORIAL_STEP, STATE_START_TUTORIAL_STEP])
        played.push(...(world.getState(name)?.data.data.flat() ?? []).map(({ type }) => type));
      if (world.hasState([STATE_COMPLETE_TUTORIAL])) played.push('all done');
    };
    const speaker = new (class extends PipelineProcessSystem {
      override process(): boolean {
        for (const state of states) world.setState(setState<true>(state), true);
        return false;
      }
    })({ world });
    const listener = new (class extends PipelineProcessSystem {
      override process(): boolean {
        listen();
        return false;
      }
      override postProcess(): void {
        listen();
      }
    })({ world });
    board.run(speaker, system, listener);
    return played;
  };
  return { progress, system, run };
}

test('a new player goes through all steps, and from one tutorial to the next', () => {
  const { run } = setUp({ first: twoSteps, second: twoSteps });
  expect(run()).toEqual(['all done']);
  expect(run()).toEqual(['start one']);
  expect(run('two')).toEqual([]);
  expect(run('one')).toEqual(['end one', 'start two']);
  expect(run('two')).toEqual(['end two', 'all done', 'start one']);
});

test('a tutorial continues at the saved step', () => {
  const { run } = setUp({ first: twoSteps }, { key: 'first', currentStepIndex: 1 });
  expect(run()).toEqual(['start two']);
});

test('a tutorial that is not due any more waits, and lets another one start', () => {
  const due = new Set<string>();
  const { run, progress } = setUp({ first: twoSteps, second: twoSteps }, { key: 'first' }, (key) =>
    due.has(key),
  );
  expect(run()).toEqual([]);
  due.add('second');
  expect([run(), progress.key]).toEqual([['start one'], 'second']);
  expect([run('one'), run('two')]).toEqual([
    ['end one', 'start two'],
    ['end two', 'all done'],
  ]);
  due.add('first');
  expect([run(), progress.key]).toEqual([['start one'], 'first']);
});

test('a saved tutorial that no longer exists counts as completed', () => {
  const { run, progress } = setUp({ first: twoSteps }, { key: 'long-gone', currentStepIndex: 1 });
  expect(run()).toEqual(['all done']);
  expect(progress.serialize()).toMatchObject({ key: 'long-gone', isComplete: true });
  expect(run()).toEqual(['start one']);
});

test('no step starts or ends while the tutorials are switched off', () => {
  const { run, system } = setUp({ first: twoSteps }, { key: 'first' });
  run();
  system.setTutorialEnable(false);
  expect(run('one')).toEqual([]);
  system.setTutorialEnable(true);
  expect(run('one')).toEqual(['end one', 'start two']);
});

test('a step can end as soon as it starts, or when its scenario completes it', () => {
  const done: StepConditionRecord = { type: 'currentStep', isCompleted: true };
  const { run, progress } = setUp(
    {
      first: [
        { type: 'scenario', completeImmediately: true, data: { start: plays('a'), complete: plays('b') } },
        { type: 'scenario', data: { start: plays('c'), complete: { ...plays('d'), condition: done } } },
      ],
    },
    { key: 'first' },
  );
  expect(run()).toEqual(['b', 'a']);
  expect([run(), run()]).toEqual([['c'], []]);
  progress.completeStep();
  expect(run()).toEqual(['d', 'all done']);
});

test('a scenario skips actions whose condition fails, and ignores unknown conditions with a warning', () => {
  const warning = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const start: StepBlock = {
    condition: { type: 'unheard-of' } as never,
    scenario: [
      [{ type: 'left out', condition: when('never') }],
      [{ type: 'kept' }, { type: 'left out', condition: when('never') }],
    ],
  };
  const { run } = setUp({ first: [{ type: 'scenario', data: { start } }] }, { key: 'first' });
  expect(run()).toEqual(['kept']);
  expect(warning).toHaveBeenCalledWith('Not found condition: unheard-of');
  warning.mockRestore();
});
