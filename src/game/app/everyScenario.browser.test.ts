import { expect, test, vi } from 'vitest';
import { scenes } from '#engine/scenes/scenes';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import type { Scenario, ScenarioProducerKey, ScenarioStep } from '#framework/scenarios/Scenario';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import type { ScenarioTarget } from '#framework/scenarios/TargetResolver';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import type { pageSteps } from '#game/house/story/pageSteps';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';
import { time } from '#system/time';
import { scenarioTable } from './scenarioTable';

const canvas = () => scenes.current.child('Canvas');
const gate = { path: 'gate_sign', target: 'camera' };
const item = { type: 'grid', grid: 'tiles', entity: { type: 'chest-1' } } as const;

type Samples<Type extends ScenarioProducerKey> = {
  readonly [Name in Type]: () => ScenarioStep & { type: Name };
};
type BoardStep = 'entity' | 'tutorialStep' | 'waitTarget' | 'offer' | 'scrollView';

/** An example of a step of each type. The compiler names those that are missing. */
const inHouse: Samples<Exclude<ScenarioProducerKey, BoardStep>> = {
  wait: () => ({ type: 'wait', time: '0.1' }),
  event: () => ({ type: 'event', event: 'tutorial_step', data: { name: 'test', step: 1 } }),
  action: () => ({ type: 'action', run: { action: 'ShowTaskWindow' } }),
  window: () => ({ type: 'window', action: 'hide-close-button' }),
  backdrop: () => ({ type: 'backdrop', action: 'show' }),
  highlight: () => ({ type: 'highlight', targets: ['play'] }),
  input: () => ({ type: 'input', action: 'attach', targets: ['play'] }),
  cursor: () => ({ type: 'cursor', cursor: 'cursor', path: [['taskCursor']], state: 'tap' }),
  dialog: () => ({ type: 'dialog', holder: 'dialog', prefab: 'dialogs/chat/conversation', state: 'show' }),
  ui: () => ({ type: 'ui', action: 'sync-ui' }),
  ForceUI: () => ({ type: 'ForceUI', action: 'show-force-ui' }),
  cinema: () => ({ type: 'cinema', action: 'show-cinema' }),
  picture: () => ({
    type: 'picture',
    action: 'show-picture',
    target: 'clean-glasses',
    options: ['illustrationMode'],
  }),
  marks: () => ({ type: 'marks', action: 'marks-update' }),
  map: () => ({ type: 'map', state: { gate_sign: 2 } }),
  mapCamera: () => ({ type: 'mapCamera', target: gate, zoom: 50, duration: 0.1 }),
  mapObject: () => ({ type: 'mapObject', target: 'mirta', enabled: true, to: { ...gate, target: 'mirta' } }),
  animation: () => ({ type: 'animation', target: { written: 'mirta' }, animation: 'idle', sync: false }),
  fade: () => ({ type: 'fade', target: { written: 'mirta' }, opacity: 255, duration: 0.1 }),
  setParent: () => ({ type: 'setParent', node: 'cursor', parent: 'canvas' }),
  moveTo: () => ({ type: 'moveTo', target: { written: 'mirta' }, centering: true, offset: { x: 5 } }),
  tasks: () => ({ type: 'tasks', action: 'new-task', task: { icon: 'build' }, target: 'tasks' }),
  reward: () => ({
    type: 'reward',
    rewards: [{ type: 'resources', name: 'coin', amount: 1 }],
    from: 'canvas',
  }),
  scenario: () => ({ type: 'scenario', action: 'run', scenario: 'hideUI' }),
};

const onBoard: Samples<BoardStep> = {
  entity: () => ({ ...item, type: 'entity', action: 'update' }),
  tutorialStep: () => ({ type: 'tutorialStep', action: 'completeStep' }),
  waitTarget: () => ({ type: 'waitTarget', targets: [item] }),
  offer: () => ({ type: 'offer', offerType: 'energy', action: 'clear' }),
  scrollView: () => ({
    type: 'scrollView',
    target: canvas().child('orders'),
    action: 'scrollTo',
    options: { target: { type: 'task', topVisible: true } },
  }),
};

/** The target and the options of each step that pages of the story can use. */
const inPages: {
  readonly [Type in keyof ReturnType<typeof pageSteps>]: readonly [target?: string, ...options: string[]];
} = {
  'move-camera': ['gate_sign', 'camera', '0.1'],
  'follow-camera': ['mirta'],
  zoom: [undefined, 'in', '0.1'],
  'spawn-object': ['mirta', 'gate_sign'],
  'move-object': ['mirta', 'gate_sign'],
  'rotate-object': ['mirta', 'gate_sign', 'camera'],
  'change-object': ['gate_sign', '2'],
  animation: ['mirta'],
  'animation-async': ['mirta', 'idle'],
  'fade-in': ['mirta', '0.1'],
  'fade-out': ['mirta', '0.1'],
  'hide-object': ['mirta'],
  'show-picture': ['clean-glasses', 'illustrationMode'],
  'hide-picture': [],
  'show-cinema': [],
  'hide-cinema': [],
  'show-ui': [],
  'hide-ui': [],
  'sync-ui': [],
  'show-force-ui': [],
  'hide-force-ui': [],
  'marks-hide': [],
  'marks-update': [],
  'task-reward': [],
  'new-task': [],
  highlight: ['play,tasks'],
  unhighlight: ['play,tasks'],
  cursor: ['show', 'task'],
  'wait-input': ['play'],
  'lock-input': [],
  'unlock-input': [],
  'attach-input': ['play'],
  'detach-input': ['play'],
  'show-backdrop': [],
  'hide-backdrop': [],
  'second-wait': ['0.1'],
  'run-action': ['ShowTaskWindow'],
  window: ['hide-close-button'],
  'tutorial-begin': ['test'],
  'tutorial-step': ['test', '1'],
  'tutorial-end': ['test'],
  'show-conversation': ['1'],
  'hide-conversation': [],
  'end-conversation': [],
  'show-hint': ['1'],
  'hide-hint': [],
  levelUp: [],
  dayReward: [],
  moneyDashReward: [],
};

const coin = { spec: 'resources', name: 'coin' };
const targets: Readonly<Record<'house' | 'window' | 'coinEvent' | 'board', readonly ScenarioTarget[]>> = {
  house: [
    ...(['Canvas/backdrop', 'dialog', 'play', 'tasks', 'task', 'taskCursor', 'canvas', 'backdrop'] as const),
    ...[coin, { spec: 'entities', name: 'coin-1' }, { spec: 'meta', name: 'book-1' }],
    ...[gate, { pointTarget: 'camera' }, { written: 'mirta' }],
  ],
  window: ['currentWindow', 'buttonCurrentWindow'],
  coinEvent: [
    'moneyDashWindowButtonGo',
    'moneyDashWindowProgressBar',
    'moneyDashWindowBalloon',
    'moneyDashWindowCharacter',
  ],
  board: [
    ...([
      'toolbox',
      'cursor',
      'inventory',
      'inventory-bind-point',
      'moneyDashWidget',
      'moneyDashWidgetContainer',
    ] as const),
    ...[item, coin, { spec: 'inventory', name: 'slot' }],
    ...([
      { type: 'task', topVisible: true },
      { type: 'task-cursor', topVisible: true },
    ] as const),
  ],
};

/** The number of frames after which a step is ended. */
const PATIENCE = 200;

test('each step and target that a table or a page of the story can name exists, and plays', async () => {
  // On this Wednesday the coin event is active.
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const store = fullBoard({ level: 5 }, { moneyDash: { currentState: 'active', states: {} } });
  const failures: string[] = [];
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { services } = await openGame(store);
  await passTime(5);
  const { ActionManager: actions, WindowManager: windows, StoryTeller: teller } = services;
  /** In this house, no story begins by itself. */
  const goTo = async (scene: 'MainSceneWithoutUI' | 'MergeScene') => during(actions.run(`Load${scene}`));
  const closeWindows = async () => {
    while (windows.getWindowCount() > 0) await during(windows.closeCurrentWindow());
  };
  const reportWarnings = (name: string) =>
    failures.push(...warn.mock.calls.splice(0).map((call) => `${name}: ${call.map(String).join(' ')}`));

  /** Plays a scenario, and ends it if it still waits for the player. */
  const play = async (name: string, scenarios: ScenarioManager, make: (run: ScenarioRun) => Scenario) => {
    const run = scenarios.createRun();
    let isOver = false;
    const end = () => void (isOver = true);
    const playing = Promise.resolve().then(() => make(run).run());
    playing.catch((error: unknown) => failures.push(`${name}: ${String(error)}`)).then(end, end);
    let frames = 0;
    await playUntil(() => isOver || frames++ > PATIENCE);
    run.stop();
    await closeWindows();
    reportWarnings(name);
  };
  const playAll = async (scenarios: ScenarioManager, steps: Partial<Samples<ScenarioProducerKey>>) => {
    for (const [name, step] of Object.entries(steps))
      await play(name, scenarios, (run) => scenarios.createScenario([[step()]], run));
  };
  const findAll = async (scenarios: ScenarioManager, wanted: readonly ScenarioTarget[]) => {
    const found = vi.spyOn(BackdropManager.prototype, 'highlight');
    for (const target of wanted) {
      const run = scenarios.createRun();
      await during(scenarios.createScenario([[{ type: 'highlight', targets: [target] }]], run).run());
      run.stop();
      if (found.mock.calls.splice(0).length === 0) failures.push(`Not found: ${JSON.stringify(target)}`);
    }
    found.mockRestore();
  };

  const house = services.ScenarioManager;
  await goTo('MainSceneWithoutUI');
  await passTime(5);
  await closeWindows();
  warn.mockClear();
  await findAll(house, targets.house);
  await during(actions.run('ShowInfoTaskWindow', {}));
  await findAll(house, targets.window);
  await closeWindows();
  await during(actions.run('ShowMoneyDashStartWindow'));
  await findAll(house, targets.coinEvent);
  await closeWindows();
  await playAll(house, inHouse);

  const [task] = services.MetaGameManager.modules.tasks.getTasks();
  for (const [type, [target, ...options]] of Object.entries(inPages))
    await play(type, house, (run) => teller.prepare({ type, target, options }, task!, run));

  await goTo('MergeScene');
  await passTime(2);
  await closeWindows();
  reportWarnings('Merge');
  const board = canvas().need(MergeSceneComponent).scenarios!;
  await findAll(board, targets.board);
  await playAll(board, onBoard);

  for (const name of Object.keys(scenarioTable)) {
    await goTo(name.endsWith('Help') ? 'MergeScene' : 'MainSceneWithoutUI');
    await play(name, house, (run) =>
      house.createScenario([[{ type: 'scenario', action: 'run', scenario: name }]], run),
    );
  }
  expect(failures).toEqual([]);
});
