/*
 * Checks components on their own, without a board: the tests build them from options, drive them
 * through their public members and compare getters or the output of `serialize`. Several pass in
 * saved options, as after loading, to see whether progress is restored, capped or dropped. Tasks,
 * tutorials and cells are real objects, so the expectations also depend on those classes.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { time } from '#system/time';
import { Cell } from '../entities/Cell';
import { Entity } from '../entities/Entity';
import { Tutorial, TutorialStep } from '../systems/tutorial-system/Tutorial';
import { Task } from '../tasks/Task';
import { ChargeComponent } from './ChargeComponent';
import { EmitOnTapComponent } from './EmitComponents';
import { SelectionStateComponent } from './SelectionStateComponent';
import { TaskComponent, type TaskOptions } from './TaskComponent';
import { TaskPartComponent } from './TaskPartComponent';
import { TimerComponent } from './TimerComponent';
import { TutorialComponent } from './TutorialComponent';
import { UnlockByEntityComponent } from './UnlockByEntityComponent';

// The clock is shared by the tests; a time fixed in one would otherwise still hold in the next.
afterEach(() => time.setNow(null));

describe('EmitComponent', () => {
  const amounts = (component: EmitOnTapComponent) =>
    Object.fromEntries(Object.entries(component.entities).map(([type, { amount }]) => [type, amount]));

  it('lowers amounts to the saved ones, but neither raises them nor adds candidates', () => {
    const component = new EmitOnTapComponent({
      entities: { a: { amount: 3 }, b: { amount: 3 }, c: {} },
      state: { a: { amount: 1 }, b: { amount: 5 }, c: { amount: 0 }, gone: { amount: 9 } },
    });
    // The lower amount wins: 1 out of 3 and 1, but 3 out of 3 and 5. A candidate without an amount
    // stays unlimited even though 0 was saved for it, and `gone` is ignored because the entities
    // don't list it.
    expect(amounts(component)).toEqual({ a: 1, b: 3, c: Infinity });
  });

  it('accepts new candidates only while it is not persistent, and then keeps them', () => {
    const component = new EmitOnTapComponent({
      entities: { a: {} },
      persistentState: true,
      state: { b: {} },
    });
    // While persistent, the saved candidates take the place of the configured ones, so `a` is
    // missing.
    expect(Object.keys(component.entities)).toEqual(['b']);
    component.setPersistentState(false);
    component.setEntityProbabilities({ c: { amount: 0 } });
    component.setPersistentState(true);
    // The only candidate has nothing left, which counts as having no entities, yet it is still
    // saved.
    expect(component.hasEntities).toBe(false);
    expect(component.serialize()).toMatchObject({ persistentState: true, state: { c: { amount: 0 } } });
  });
});

describe('ChargeComponent', () => {
  // With five parts, every five restored ones move on to the next duration: 4 is still in the
  // first round, 5 begins the second and 14 is in the third. Beyond the list, as with 99, the last
  // duration stays.
  it.each([
    [0, 100],
    [4, 100],
    [5, 200],
    [14, 300],
    [99, 300],
  ])('after %i restored parts, the next one takes %i ms', (totalRestored, duration) => {
    const charge = new ChargeComponent({
      maxPartCount: 5,
      partRestoreDurations: [100, 200, 300],
      totalRestored,
    });
    expect(charge.currentPartRestoreDuration).toBe(duration);
  });

  it('never counts more parts than the charge has', () => {
    const options = { maxPartCount: 5, partRestoreDurations: [] };
    expect(new ChargeComponent({ ...options, currentPartCount: 9 }).currentPartCount).toBe(5);
    const charge = new ChargeComponent({ ...options, currentPartCount: 2, restored: 9 });
    // With 2 of 5 parts present only 3 can be missing, so the 9 restored ones are cut to 3 and
    // none remain to be restored.
    expect([charge.restored, charge.needToRestore, charge.needToReset]).toEqual([3, 0, false]);
    expect(charge.currentPartRestoreDuration).toBeNull();
  });
});

describe('TimerComponent', () => {
  it('runs while the game is closed', () => {
    time.setNow(10_000);
    // Without a given start time the timer starts at the current time, here 10,000.
    const { startTime } = new TimerComponent({ duration: 4000 }).serialize();
    time.setNow(13_000);
    const timer = new TimerComponent({ startTime, duration: 4000 });
    // 10,000 + 4000 - 13,000 leaves 1000 ms, and 1 - 1000 / 4000 is 0.75.
    expect([timer.timeLeft, timer.progress]).toEqual([1000, 0.75]);
    time.setNow(15_000);
    // The end was at 14,000; the time left stops at 0 instead of becoming negative.
    expect([timer.isExpired, timer.progress]).toEqual([true, 1]);
  });
});

describe('TaskComponent', () => {
  const parts = { 'ruby-1': 2 };

  it('accepts no more parts than the task asks for, and none while it is disabled', () => {
    const component = new TaskComponent();
    // The new component has id 1, so this task counts as a different one and starts without
    // progress.
    component.task = new Task({ id: 2, type: 'common', parts });
    component.enable = false;
    expect(component.addPart('ruby-1')).toBe(false);
    component.enable = true;
    // The third `ruby-1` fails because 2 of 2 are in; `ruby-2` fails because a part the task
    // doesn't list has a limit of 0.
    expect(['ruby-1', 'ruby-1', 'ruby-1', 'ruby-2'].map((part) => component.addPart(part))).toEqual([
      true,
      true,
      false,
      false,
    ]);
    expect(component.isActive).toBe(true);
  });

  it('restores saved progress only for the same task', () => {
    const options = { id: 2, type: 'common', state: { 'ruby-1': 1 }, isComplete: true };
    const rebound = new TaskComponent({ ...options });
    rebound.task = new Task({ id: 2, type: 'common', parts });
    // For a matching task the setter leaves `isComplete` alone, so the saved true survives.
    expect(rebound.serialize()).toEqual(options);
    rebound.task = new Task({ id: 3, type: 'common', parts });
    // The other id discards the saved state and clears `isComplete`; the new task lists its part
    // with a count of 0.
    expect(rebound.serialize()).toEqual({ id: 3, type: 'common', state: { 'ruby-1': 0 }, isComplete: false });
  });

  it('starts the task again when its saved progress is damaged', () => {
    // Default parameters replace undefined but not null, so this null reaches the check in the
    // constructor, which turns it into an empty state.
    const damaged = JSON.parse('{ "id": 2, "type": "common", "state": null }') as TaskOptions;
    const component = new TaskComponent(damaged);
    component.task = new Task({ id: 2, type: 'common', parts });
    expect(component.addPart('ruby-1')).toBe(true);
  });
});

describe('TaskPartComponent', () => {
  it('reports only real changes, and tells orders from deliveries', () => {
    const part = new TaskPartComponent();
    // The second call finds the source already wanted and reports no change.
    expect([part.updateState(true), part.updateState(true)]).toEqual([true, false]);
    expect([part.isActive(), part.isActive('delivery-1')]).toEqual([true, false]);
  });
});

describe('TutorialComponent', () => {
  const tutorial = (key: string) =>
    new Tutorial({ key, steps: [new TutorialStep({}), new TutorialStep({})] });

  it('continues the saved tutorial and starts any other at its first step', () => {
    const component = new TutorialComponent({ key: 'start', currentStepIndex: 1 });
    component.setTutorial(tutorial('start'));
    expect(component.currentStepIndex).toBe(1);
    component.currentStepIndex = 2;
    // Index 2 equals the number of steps, which completes the tutorial and leaves no current step.
    expect([component.isComplete, component.currentStep]).toEqual([true, null]);
    component.setTutorial(tutorial('storage'));
    expect(component.serialize()).toEqual({ key: 'storage', currentStepIndex: 0, isComplete: false });
  });
});

describe('SelectionStateComponent', () => {
  it('still knows the last selected cell after an empty selection', () => {
    const state = new SelectionStateComponent();
    const select = (col: number | null) => {
      // Each call creates a new cell, so the repeated column can only be recognized by what the
      // cell holds, not by object identity.
      state.currentState =
        col === null ? {} : { cell: new Cell('cell', { col }), entity: new Entity('ruby-1') };
      return state.isNewCell;
    };
    // The fourth selection is not new, because the empty one before it did not erase the memory of
    // column 1.
    expect([select(1), select(1), select(null), select(1), select(2)]).toEqual([
      true,
      false,
      false,
      false,
      true,
    ]);
  });
});

describe('UnlockByEntityComponent', () => {
  it('is ready when all entities are handed in, and saves the progress', () => {
    const component = new UnlockByEntityComponent({
      entitiesToUnlock: { a: { amount: 2 }, b: { amount: 1 } },
    });
    component.addEntity('a');
    component.addEntity('other');
    // `other` is not in demand and changes nothing; `b` is left out because only entries with
    // progress are saved.
    expect(component.serialize()).toEqual({ entitiesToUnlock: { a: { amount: 2, currentAmount: 1 } } });
    component.addEntity('a');
    // `a` has reached 2 of 2, but every demand must be met and `b` has no count yet.
    expect(component.isReadyToUnlock).toBe(false);
    component.addEntity('b');
    expect(component.isReadyToUnlock).toBe(true);
  });
});
