import { Inject } from '#core/di/Inject';
import { Camera } from '#engine/drawing/Camera';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import type { AdventureTask } from '#game/house/tasks/AdventureTask';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { ChatDialogComponent } from '#game/people/dialogs/chat/ChatDialogComponent';
import { talkSize } from '#game/people/dialogs/chat/talkSize';
import { time } from '#system/time';

/** A speaker, or the object that the conversation is about. */
export interface Seen {
  who: string;
  /** The share of the figure that is within the screen and above the conversation. */
  inPicture: number;
  /** The share of that part which is not covered by anything. */
  free: number;
}

export interface Moment {
  name: string;
  picture: string;
  seen?: Seen[];
}

const FRAME = 0.1;
/** Simulates the end of a touch on a node. */
const tap = (node: Node | null | undefined): void => node?.listeners(true)?.emit('touch-end', TOUCH);
const TOUCH = { touch: {}, touches: [], location: { x: 0, y: 0 }, stopPropagation() {} };
const owner = {};
const service = <K extends Parameters<typeof Inject>[1]>(key: K) => Inject(owner, key);

let render: (() => void) | null = null;

/** From now on, frames run without a pause, and only those for pictures are drawn. */
export function hurry(): void {
  engine.manual = true;
  const { renderer } = engine;
  if (!renderer || render) return;
  const draw = renderer.render.bind(renderer);
  let last: Parameters<typeof draw>[0];
  renderer.render = (what: typeof last) => void (last = what);
  render = () => draw(last);
}

async function pass(seconds = FRAME): Promise<void> {
  time.setNow(time.now() + seconds * 1000);
  await engine.step(seconds);
}

function picture(): string {
  render?.();
  return engine.renderer!.canvas.toDataURL('image/webp', 0.85);
}

const pad = document.createElement('canvas');
const pen = pad.getContext('2d', { willReadFrequently: true })!;

function pixels(): Uint8ClampedArray {
  render?.();
  const { canvas } = engine.renderer!;
  [pad.width, pad.height] = [canvas.width, canvas.height];
  pen.drawImage(canvas, 0, 0);
  return pen.getImageData(0, 0, pad.width, pad.height).data;
}

const differences = (a: Uint8ClampedArray, b: Uint8ClampedArray): number => {
  let count = 0;
  for (let i = 0; i < a.length; i += 4)
    if (Math.abs(a[i]! - b[i]!) + Math.abs(a[i + 1]! - b[i + 1]!) + Math.abs(a[i + 2]! - b[i + 2]!) > 8)
      count++;
  return count;
};

/** Returns which share of a figure is visible, compared to the same figure with nothing in front of it. */
async function freeOf(figure: Node, map: Node): Promise<number> {
  const parent = figure.parent!;
  const shown = async (opacity: number) => {
    figure.opacity = opacity;
    await engine.step(0);
    return pixels();
  };
  const without = await shown(0);
  const visible = differences(await shown(255), without);
  const { zIndex } = figure;
  figure.moveTo(map);
  figure.zIndex = 1e6;
  const whole = differences(await shown(255), without);
  figure.moveTo(parent);
  figure.zIndex = zIndex;
  return whole ? visible / whole : 0;
}

async function look(people: readonly string[], place: string, lines: number): Promise<Seen[]> {
  const objects = currentPresenter('MapObject')!;
  const map = scenes.current.child('Canvas/tiledmap');
  const camera = scenes.current.child('Canvas/map-camera-control');
  const covers = ['Canvas/scenario', 'Canvas/backdrop'].flatMap((path) => scenes.find(path) ?? []);
  const before = covers.map(({ opacity }) => opacity);
  for (const cover of covers) cover.opacity = 0;
  const { width, height } = screen.visible;
  const ratio = camera.need(Camera).zoomRatio;
  const talk = talkSize(lines);
  const eye = camera.toWorld();
  const share = (low: number, high: number, least: number, most: number): number =>
    Math.max(0, Math.min(high, most) - Math.max(low, least)) / (high - low);
  const inRoom = (x: number, y: number, aside: number, high: number): number => {
    const [left, bottom] = [(x - aside - eye.x) * ratio, (y - eye.y) * ratio];
    const [right, top] = [left + 2 * aside * ratio, bottom + high * ratio];
    const above =
      share(left, right, -width / 2, width / 2) * share(bottom, top, talk.height - height / 2, height / 2);
    const beside =
      share(left, right, -width / 2, -talk.width / 2) * share(bottom, top, -height / 2, height / 2);
    return Math.max(above, beside);
  };
  const seen: Seen[] = [];
  for (const who of people) {
    const figure = objects.get(who);
    if (!figure) {
      seen.push({ who, inPicture: 0, free: 0 });
      continue;
    }
    const { x, y } = figure.toWorld();
    const inPicture = inRoom(x, y, 50, 180);
    seen.push({ who, inPicture, free: inPicture > 0 ? await freeOf(figure, map) : 0 });
  }
  const thing = objects.places.getNode({ path: place, target: 'camera' });
  if (thing) {
    const { x, y } = thing.toWorld();
    seen.push({
      who: place,
      inPicture: inRoom(x, y - thing.height / 4, thing.width / 4, thing.height / 2),
      free: 1,
    });
  }
  covers.forEach((cover, i) => (cover.opacity = before[i]!));
  await engine.step(0);
  return seen;
}

/**
 * Plays until the promise resolves. It closes conversations and windows by taps, and takes a picture at the end of each
 * conversation.
 */
async function playOut(
  promise: Promise<unknown>,
  place: string,
  name: string,
  tell: (moment: Moment) => unknown,
  isFilmed = false,
) {
  let isOver = false;
  void promise.finally(() => (isOver = true));
  let talks = 0;
  let idle = 0;
  const end = performance.now() + 240_000;
  while (!isOver) {
    await pass();
    idle++;
    if (isFilmed && idle % 4 === 1)
      await tell({ name: `${name}-film${String(idle).padStart(4, '0')}`, picture: picture() });
    if (performance.now() > end) {
      await tell({ name: `${name}-stuck`, picture: picture() });
      throw new Error(
        `It never ends: ${name}, ${service('BackdropManager').isEnabled}, ${service('WindowManager').getCurrentWindow()?.node.name}`,
      );
    }
    const chat = scenes.find('Canvas/scenario/dialog')?.findComponent(ChatDialogComponent);
    if (chat?.closeButtons.length) {
      const lines = chat.chatEntries.length;
      const speakers = new Set(talking.splice(0));
      // The last message is still appearing.
      await pass(0.5);
      await tell({
        name: `${name}-talk${++talks}`,
        picture: picture(),
        seen: await look([...speakers], place, lines),
      });
      tap(chat.closeButtons.at(-1));
      for (let i = 0; i < 5; i++) await pass();
    } else if (chat) {
      if (chat.tapSign?.active) tap(chat.node.parent);
      else void chat.skipSpeech();
    } else if (idle % 20 === 0) {
      tap(scenes.find('Canvas'));
      const window = service('WindowManager').getCurrentWindow();
      if (window && idle % 60 === 0) void service('WindowManager').close(window);
    }
  }
}

/** The people who have spoken since the end of the last conversation. */
const talking: string[] = [];
const { setSpeaker } = ChatDialogComponent.prototype;
ChatDialogComponent.prototype.setSpeaker = function (key = '') {
  talking.push(key);
  return setSpeaker.call(this, key);
};

const tasksOf = () => service('MetaGameManager').modules.tasks;

/**
 * Plays the beginning of the day, and then each of its tasks. With `isFilmed`, it plays only the first of them, and
 * takes a picture of every frame.
 */
export async function playDay(tell: (moment: Moment) => unknown, isFilmed = false): Promise<void> {
  while (!currentPresenter('TaskScenario')) await new Promise((resolve) => setTimeout(resolve, 100));
  hurry();
  // Daily rewards, offers and events are left out, since nobody would close their windows before the next task.
  const actions = service('ActionManager');
  const run = actions.run.bind(actions);
  const runOthers: typeof run = (name, ...told) =>
    /Windows?On|DailyReward|OfferWindow|MoneyDash/.test(name) ? Promise.resolve() : run(name, ...told);
  actions.run = runOthers;
  const tasks = tasksOf();
  const { id: day } = tasks.getTaskDayState();
  const first = tasks.getTasks()[0]!;
  // The welcome begins by itself.
  const backdrop = service('BackdropManager');
  const welcome = (async () => {
    for (let calm = 0; calm < 15; calm++) {
      await new Promise((resolve) => time.timeout(() => resolve(undefined), 100));
      if (backdrop.isEnabled || service('WindowManager').getCurrentWindow()) calm = 0;
    }
  })();
  await playOut(welcome, first.locationPath!, `${day}-start`, tell);
  const manager = service('MapManager');
  const change = manager.change.bind(manager);
  while (tasks.getTaskDayState().id === day) {
    const task: AdventureTask | undefined = tasks.getTasks().find(({ type }) => type === 'adventure');
    if (!task) break;
    const name = `${day}-${task.id}`;
    await tell({ name: `${name}-marks`, picture: picture() });
    manager.change = async (state) => {
      if (!(task.locationPath! in state)) return change(state);
      await engine.step(0);
      await tell({ name: `${name}-a`, picture: picture() });
      await change(state);
      // Looks may still be fading.
      await pass(0.5);
      await tell({ name: `${name}-b`, picture: picture() });
    };
    await playOut(tasks.completeTask(task), task.locationPath!, name, tell, isFilmed);
    manager.change = change;
    if (isFilmed) break;
  }
}
