import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { DI } from '#core/di/DI';
import { toScreen } from '#engine/drawing/stage';
import { engine } from '#engine/engine';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { prefabs } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime } from '#engine/testing/passTime';
import { SceneManager } from '#framework/scenes/SceneManager';
import { signIn } from '#framework/testing/createProgram';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { installGame, openGame } from '#game/testing/openGame';
import { PLAYER, storeWith } from '#game/testing/storeWith';
import type { KeyValueStore } from '#system/storage';
import { time } from '#system/time';
import { MergeSceneComponent } from '../MergeSceneComponent';
import { MergeTutorialConfig } from './MergeTutorialConfig';

/** Spies on the positions to which the hand points. */
const path = vi.spyOn(CursorComponent.prototype, 'setMovePath');
const hint = prefabs.get('dialogs/chat/hint')!;

beforeAll(async () => {
  document.body.style.cssText = 'margin: 0; width: 90px; height: 160px';
  await openGame(storeWith({}));
  // A Wednesday, on which the coin event takes place. Energy, which one tutorial needs spent, does not come back.
  time.setNow(Date.UTC(2026, 0, 7, 12));
});
beforeEach(() => void vi.spyOn(console, 'warn').mockReturnValue());
afterEach(() => void prefabs.set(hint.path, hint));

/** A player whose saved progress is kept when the program is started again. */
class Visit {
  di!: DI;

  constructor(private readonly store: KeyValueStore) {}

  async begin(prepare: Situation['prepare'] = () => {}): Promise<void> {
    this.di = installGame(this.store);
    await signIn(this.di, PLAYER);
    this.di.create('MetaGameManager').createMetaGames();
    await during(this.di.create('ActionManager').run('InitMetaGameManager'));
    await prepare(this.di);
    const data = await this.di.create('MetaGameManager').getCurrentMetaGame()!.getDataToLoad();
    await this.#open(this.di.create('SceneManager').loadScene('Merge', {}, data));
  }

  /**
   * Waits only until the curtain has opened, because the change of scene lasts as long as the tutorial that starts with
   * it.
   */
  async #open(change: Promise<unknown>): Promise<void> {
    const isInSight = new Promise((resolve) =>
      this.di.create('SceneManager').on(SceneManager.EVENTS.TRANSITION_END, resolve),
    );
    await during(Promise.race([change, isInSight]));
  }

  /** Starts the program again without leaving the board first. */
  async restart(): Promise<void> {
    await this.di.create('Autosave').save();
    await this.begin();
  }

  async goHomeAndBack(): Promise<void> {
    const actions = this.di.create('ActionManager');
    await during(actions.run('LoadMainScene'));
    await passTime(1);
    await this.closeWindows();
    await this.#open(actions.run('LoadMergeScene'));
  }

  get tutorials() {
    return this.di.create('MetaGameManager').modules.tutorials;
  }

  /** Makes the move that the hand shows, or touches any point if the hand is hidden. */
  async follow(): Promise<void> {
    const { down, move, up } = finger();
    const isShown = scenes.current.need(MergeSceneComponent).cursor.node.active;
    const [from, to] = isShown ? path.mock.lastCall![0].filter((nodes) => nodes.length > 0) : [];
    const [start, end] = [from, to ?? from].map((nodes) => (nodes ? middleOf(nodes) : BESIDE));
    await down(start!);
    if (to) await move(end!);
    await passTime(0.1);
    await up(end!);
  }

  async closeWindows(): Promise<void> {
    const windows = this.di.create('WindowManager');
    for (let window = windows.getCurrentWindow(); window; window = windows.getCurrentWindow()) {
      // The hand may still show a move in the open window.
      while (scenes.current.findComponent(CursorComponent)?.node.active) {
        await this.follow();
        await passTime(2);
      }
      const { buttonClose } = window;
      await finger().tap(buttonClose?.activeInHierarchy ? middleOf([buttonClose]) : BESIDE);
      await passTime(1);
      expect(windows.getCurrentWindow() === window).toBe(false);
    }
    expect(this.di.create('BackdropManager').isEnabled).toBe(false);
  }
}

const BESIDE: Vec2 = { x: 45, y: 155 };

function middleOf(nodes: readonly Node[]): Vec2 {
  const unit = engine.renderer!.canvas.getBoundingClientRect().width / screen.visible.width;
  const places = nodes.map((node) => toScreen(node));
  const mean = (axis: 'x' | 'y') => places.reduce((sum, place) => sum + place[axis], 0) / places.length;
  return { x: mean('x') * unit, y: mean('y') * unit };
}

interface Situation {
  readonly items?: readonly string[];
  /** The items in the storage. */
  readonly storage?: readonly string[];
  readonly modules?: Readonly<Record<string, object>>;
  readonly prepare?: (di: DI) => unknown;
}

const change = (kind: 'charge' | 'spend', name: string, amount: number) => (di: DI) => {
  const { items } = di.create('UserManager').getCurrentUser();
  items[kind]([items.create({ spec: 'resources', name, amount })]);
};
/** A day of the house whose story has already been shown. */
const onDay = (day: number) => ({
  tasks: { base: { day, isStarted: true }, delivery: { isStarted: true } },
});
const atStory = onDay(5);
/** A new delivery gets the task after this one. */
const afterDelivery = (taskId: number) => ({ ...atStory, deliveryTasks: { type: '1', taskId } });

const situations: Readonly<Record<string, Situation>> = {
  start: {},
  storage: { storage: ['ruby-1'] },
  mergeGenerator: { items: ['shipping-box-4', 'shipping-box-4'] },
  firstChest: { storage: ['chest-1'] },
  inventory: {
    items: Array.from({ length: 63 }, () => 'egypt-item-9'),
    // The inventory is available from level 3.
    prepare: change('charge', 'level', 2),
  },
  energy: { prepare: change('spend', 'energy', 100) },
  deliveryAddStart: { storage: ['delivery-1'] },
  deliveryPlotAdd: { items: ['delivery-1'], storage: ['shipping-antiques-2'], modules: atStory },
  deliveryFill: { items: ['shipping-antiques-2'], storage: ['delivery-1'], modules: atStory },
  deliveryComplete: { items: ['delivery-1'], modules: afterDelivery(1) },
  'money-dash': {
    prepare: (di) => di.create('MetaGameManager').modules.moneyDash.changeState('pre_active'),
  },
};

/** Puts items into the cells, from the top left. */
const inCells = (items: readonly string[]) =>
  Object.fromEntries(items.map((type, index) => [`${Math.floor(index / 7)}:${index % 7}`, type]));

test.each(Object.entries(situations))(
  'a player who only follows the hand completes "%s" and gets the next tutorial, even with interruptions',
  async (key, { items = [], storage = [], modules, prepare }) => {
    prefabs.delete(hint.path);
    const next = key === 'money-dash' ? 'energy' : 'money-dash';
    const open = [key, next, ...(key === 'deliveryFill' ? ['deliveryAddStart'] : [])];
    const store = storeWith(inCells(items), {
      ...onDay(2),
      entityPool: storage.map((type, index) => ({ id: `pool:${index}`, type, priority: 0 })),
      tutorials: {
        completedTutorials: Object.keys(MergeTutorialConfig).filter((other) => !open.includes(other)),
      },
      // Without saved items, the player gets the starting board.
      ...(key === 'start' && { entities: null }),
      ...modules,
    });
    const visit = new Visit(store);
    await visit.begin(prepare);
    const breaks = [() => visit.restart()];
    // In the house, the window of the coin event would lead the player back to the board.
    if (key !== 'money-dash') breaks.unshift(() => visit.goHomeAndBack());
    for (let turn = 0; turn < 30 && !visit.tutorials.hasCompleted(key); turn++) {
      await passTime(2);
      await ((turn % 2 === 0 && breaks.shift()) || (() => visit.follow()))();
    }
    expect(visit.tutorials.hasCompleted(key)).toBe(true);
    await passTime(2);
    await visit.closeWindows();
    await situations[next]!.prepare!(visit.di);
    void scenes.current.need(MergeSceneComponent).game.process();
    await passTime(2);
    expect(visit.tutorials.getTutorialState()).toMatchObject({ key: next, isComplete: false });
  },
);

test.each([
  { pace: 2, taps: 9 },
  { pace: 4, taps: 24 },
])('the lesson about the chest hears a player who taps $pace times a second', async ({ pace, taps }) => {
  const completedTutorials = Object.keys(MergeTutorialConfig).filter((key) => key !== 'firstChest');
  const entityPool = [{ id: 'pool:0', type: 'chest-1', priority: 0 }];
  const visit = new Visit(storeWith({}, { ...onDay(2), entityPool, tutorials: { completedTutorials } }));
  await visit.begin();
  await passTime(2);
  for (let i = 0; i < taps; i++) {
    await visit.follow();
    await passTime(1 / pace - 0.1);
  }
  expect(visit.tutorials.hasCompleted('firstChest')).toBe(true);
});

test.each([
  // The plane in the storage has a tutorial of its own, which comes first.
  { currentStepIndex: 0, entityPool: [{ id: 'pool:0', type: 'delivery-1' }] },
  // Without the plane, the step cannot be played.
  { currentStepIndex: 1, entityPool: [] },
])(
  'the reward for a coin target waits for two tutorials, but not for one without its item',
  async (saved) => {
    const { currentStepIndex, entityPool } = saved;
    const open = ['deliveryAddStart', 'deliveryFill'];
    const completedTutorials = Object.keys(MergeTutorialConfig).filter((key) => !open.includes(key));
    const tutorials = { completedTutorials, currentTutorial: { key: 'deliveryFill', currentStepIndex } };
    const progress = { ...atStory, entityPool, tutorials, moneyDash: { currentState: 'active', states: {} } };
    const visit = new Visit(storeWith({ '0:0': 'shipping-antiques-2' }, progress, { level: 5 }));
    await visit.begin();
    await passTime(2);
    const { items } = visit.di.create('UserManager').getCurrentUser();
    items.charge([items.create({ spec: 'resources', name: 'coin', amount: 50 })], { sourced: 'merge_task' });
    const windows = visit.di.create('WindowManager');
    for (let turn = 0; turn < 20 && !windows.getCurrentWindow(); turn++) {
      await visit.follow();
      await passTime(2);
    }
    expect(windows.getCurrentWindow()?.key).toBe('MoneyDashReward');
    expect(visit.tutorials.hasCompleted('deliveryFill')).toBe(entityPool.length > 0);
  },
);

test('the lesson about energy begins when the player has closed all windows', async () => {
  const completedTutorials = Object.keys(MergeTutorialConfig).filter((key) => key !== 'energy');
  const visit = new Visit(storeWith({}, { ...onDay(2), tutorials: { completedTutorials } }));
  await visit.begin();
  const { ActionManager: actions, WindowManager: windows } = visit.di.services;
  await during(actions.run('ShowEnergyShopWindow'));
  await during(actions.run('ShowItemLineWindow', { entityKey: 'shipping-box-5' }));
  change('spend', 'energy', 100)(visit.di);
  await passTime(2);
  await during(windows.closeCurrentWindow());
  await passTime(1);
  // The shop has appeared again.
  expect(windows.getCurrentWindow()?.buttonClose?.active).toBe(true);
  await during(windows.closeCurrentWindow());
  await passTime(1);
  expect(visit.tutorials.getTutorialState()).toMatchObject({ key: 'energy', isComplete: false });
});

test('a touch beside the bag does not break off the lesson about it', async () => {
  const { items = [], prepare } = situations.inventory!;
  const completedTutorials = Object.keys(MergeTutorialConfig).filter((key) => key !== 'inventory');
  const visit = new Visit(storeWith(inCells(items), { ...onDay(2), tutorials: { completedTutorials } }));
  await visit.begin(prepare);
  const { WindowManager: windows } = visit.di.services;
  while (!windows.getCurrentWindow()) {
    await passTime(2);
    await visit.follow();
  }
  await passTime(2);
  await finger().tap(BESIDE);
  await passTime(1);
  expect(windows.getCurrentWindow()?.key).toBe('Inventory');
});
