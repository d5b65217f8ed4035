import { beforeEach, expect, test, vi } from 'vitest';
import { LockComponent } from '#board/components/LockComponent';
import { UnlockByResourceComponent } from '#board/components/UnlockByResourceComponent';
import { Entity } from '#board/entities/Entity';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { EventEmitter, type EventsOf } from '#core/events/EventEmitter';
import { Button } from '#engine/controls/Button';
import { Canvas } from '#engine/drawing/Canvas';
import { Label } from '#engine/drawing/Label';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { during, playUntil } from '#engine/testing/passTime';
import { openPicture } from '#engine/testing/picture';
import { ActionCaller } from '#framework/actions/ActionCaller';
import { ActionManager } from '#framework/actions/ActionManager';
import { FunctionAction } from '#framework/actions/FunctionAction';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { textServices } from '#game/app/services/textServices';
import { windowServices } from '#game/app/services/windowServices';
import { windowLayers } from '#game/kit/windows/layers';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { newItems } from '#game/testing/newItems';
import { TaskMetaModule } from '../modules/TaskMetaModule';
import { AdventureTask } from '../tasks/AdventureTask';
import { canPay } from '../tasks/price';
import { createPayHandlers } from '../tasks/UserItemPayHandler';
import { ShowInfoTaskWindowAction } from './ShowInfoTaskWindowAction';
import { ShowResourceShortageWindowAction } from './ShowResourceShortageWindowAction';
import { ShowTaskWindowAction } from './ShowTaskWindowAction';

openPicture();
Inject.setRegistry(new DIInjectRegistry(new DI({ ...windowServices, ...textServices })));
const windowManager = Inject({}, 'WindowManager');

defineScene('Tasks', () => tree('', {}, tree('Canvas', {}, has(Canvas), ...windowLayers())), [
  ...['resources/common', 'resources/user-items', 'windows', 'house'],
]);

const price = (amount: number) => [{ type: 'resources', name: 'coin', amount }];
const cheap = new AdventureTask({ id: 1, day: 1, name: 'meta_tasks.cheap', price: price(10) });
const dear = new AdventureTask({ id: 2, day: 1, name: 'meta_tasks.dear', price: price(11) });
const story = new AdventureTask({ type: 'meta-entity', id: 1, name: 'meta_tasks.story', price: price(11) });

/** The player has ten coins. */
const payHandlers = createPayHandlers(newItems());
const tasks = {
  events: new EventEmitter<EventsOf<typeof TaskMetaModule>>(),
  getFilteredTasks: () => [dear, cheap, story],
  getFirstAvailableTask: () => cheap,
  canExecuteTask: (task: AdventureTask) => canPay(task.price, payHandlers),
  getTaskState: () => ({ day: 1, totalCount: 7, completedCount: 3, rewards: [] }),
};
const run = vi.fn(async (_action: string, _options: unknown) => {});
const actionManager = new ActionManager({
  create: (name, [options]) => new FunctionAction(() => run(name, options)),
});

beforeEach(async () => {
  await scenes.preload('Tasks');
  await scenes.load('Tasks');
  run.mockClear();
});

const textsOf = (window: WindowComponent) =>
  window.node.findComponents(Label).flatMap(({ node, string }) => (node.activeInHierarchy ? [string] : []));

async function openTask(task?: AdventureTask): Promise<WindowComponent> {
  const caller = new ActionCaller<{ execute: { task: AdventureTask }; play: null; makePiece: null }>({
    actionManager,
    answers: { execute: 'ExecuteTask', play: 'LoadMergeScene', makePiece: 'LoadMergeSceneForPiece' },
  });
  const map = { getPicture: () => null };
  const options = { windowManager, window: 'InfoTask', tasks, payHandlers, map, caller, task } as const;
  await during(new ShowInfoTaskWindowAction(options).run());
  return windowManager.getCurrentWindow()!;
}

test('a task that can be paid is completed after its window has closed', async () => {
  const window = await openTask();
  expect(textsOf(window)).toEqual(
    expect.arrayContaining(['meta_tasks.cheap', 'complete', '10', '3 / 7 (42%)']),
  );
  expect(textsOf(window)).not.toContain('play');
  run.mockImplementation(async () => expect(window.isValid).toBe(false));
  await during(window.events.emitToAll(WindowButtonEvent.Complete));
  expect(run).toHaveBeenCalledExactlyOnceWith('ExecuteTask', { task: cheap });
});

test('for a task that is too expensive the button leads to the board, and a task for a piece shows no day', async () => {
  const window = await openTask(dear);
  expect(textsOf(window)).toEqual(expect.arrayContaining(['meta_tasks.dear', 'play', '10/11']));
  expect(textsOf(window)).not.toContain('complete');
  await during(window.events.emitToAll(WindowButtonEvent.Play));
  expect([run.mock.calls, window.isValid]).toEqual([[['LoadMergeScene', {}]], true]);
  await during(windowManager.close(window));
  const pieceWindow = await openTask(story);
  expect(textsOf(pieceWindow)).toContain('no_piece_play');
  expect(textsOf(pieceWindow)).not.toContain('3 / 7 (42%)');
  await during(pieceWindow.events.emitToAll(WindowButtonEvent.Play));
  expect(run).toHaveBeenLastCalledWith('LoadMergeSceneForPiece', {});
});

test('the player sees what is missing for a price, and a button to get it', async () => {
  const caller = new ActionCaller<{ button: null }>({ actionManager, answers: { button: null } });
  const locked = new Entity('coin-1');
  locked.addComponent('lock', new LockComponent({ type: 'web' }));
  const opens = { web: { type: 'resources/coin', amount: 13 } };
  locked.addComponent('unlockByResource', new UnlockByResourceComponent(opens));
  const options = {
    windowManager,
    window: 'TaskResourcesShortage',
    payHandlers,
    task: dear,
    items: [{ spec: 'resources', name: 'coin', amount: 12 }],
    states: [{ entity: locked }],
    caller,
  } as const;
  await during(new ShowResourceShortageWindowAction(options).run());
  const window = windowManager.getCurrentWindow()!;
  expect(textsOf(window)).toEqual(
    expect.arrayContaining(['10/12', '10/11', '10/13', 'no_resources_play', 'play']),
  );
});

test('the list always shows the present tasks, and reports a chosen one only once, after it has closed', async () => {
  const options = { windowManager, window: 'Tasks', tasks } as const;
  const caller = new ActionCaller<{ selectTask: { task: AdventureTask } }>({
    actionManager,
    answers: { selectTask: 'GoToTask' },
  });
  await during(new ShowTaskWindowAction({ ...options, caller }).run());
  const window = windowManager.getCurrentWindow()!;
  const cards = () => window.getLayout('content')!.node.children;
  expect(cards().length).toBe(3);
  vi.spyOn(tasks, 'getFilteredTasks').mockReturnValueOnce([dear, cheap]);
  tasks.events.announce(TaskMetaModule.EVENT_OPEN_TASKS);
  expect(cards().length).toBe(2);
  const [, second] = cards();
  const [select] = second!.need(Button).clicks;
  select!();
  select!();
  await playUntil(() => !window.isValid);
  expect(run).toHaveBeenCalledExactlyOnceWith('GoToTask', { task: cheap });
});
