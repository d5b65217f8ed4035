import '#engine/testing/world';
import './conversation.prefab';
import type { Sprite } from 'pixi.js';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Random } from '#core/random/Random';
import { Canvas } from '#engine/drawing/Canvas';
import { Label } from '#engine/drawing/Label';
import { toScreen } from '#engine/drawing/stage';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { instantiate } from '#engine/scenes/prefabs';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { finger } from '#engine/testing/finger';
import { passTime } from '#engine/testing/passTime';
import { I18N } from '#framework/i18n/I18N';
import { nextTap } from '#framework/scenarios/nextTap';
import { dialogProducer } from '#framework/scenarios/producers/dialogs';
import { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import { TargetResolver } from '#framework/scenarios/TargetResolver';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { DialogComponent } from '#framework/ui/dialogs/DialogComponent';
import { SpineSpeakerComponent } from '#framework/ui/dialogs/SpineSpeakerComponent';
import { ParamsLabelFormatter } from '#game/kit/formatters/LabelFormatter';

/** In this small screen, one pixel stands for four units. */
const SIZE = { width: 180, height: 320 };
const LINE = 'Here we are, {{userName}}.';
const READ = 'Here we are, Ann.';

beforeAll(async () => {
  document.body.style.cssText = `margin: 0; width: ${SIZE.width}px; height: ${SIZE.height}px`;
  const params = new ValueGetter({ userName: new ValueGetter('Ann') });
  const services = {
    I18N: one(() => new I18N({ random: new Random(), fallbackLanguage: 'en' })),
    LabelFormatter: one(() => new ParamsLabelFormatter(params)),
  };
  Inject.setRegistry(new DIInjectRegistry(new DI(services)));
  const canvas = has(Canvas, { design: { width: 720, height: 1280 }, fitWidth: true });
  defineScene('Talk', () => tree('Talk', {}, tree('Canvas', {}, canvas)), ['dialogs/chat']);
  await Promise.all([engine.open(document.body), scenes.preload('Talk')]);
});

let dialog: DialogComponent;
let messages: Node;
beforeEach(async () => {
  await scenes.load('Talk');
  const node = instantiate('dialogs/chat/conversation');
  scenes.find('Canvas')!.addChild(node);
  dialog = node.need(DialogComponent);
  messages = node.child('chat/room/view/messages');
  void dialog.show();
  await passTime(0.3);
});

const textOf = (message: Node | undefined) =>
  message?.child('speech/sheet/text').need(Label).string.replaceAll('\n', ' ');
const newest = () => messages.children.at(-1);

/** Lets a person begin a line. */
async function say(who: string, seconds: number, text = LINE) {
  await dialog.setSpeaker(who);
  const said = vi.fn();
  void dialog.setSpeech(text).then(said);
  await passTime(seconds);
  return said;
}

test('a tap completes the line, but scrolling back does not, and only the portrait of the newest message moves', async () => {
  const { tap, down, move, up } = finger();
  const goesOn = vi.fn();
  dialog.node.on('touch-end', goesOn, undefined, true);
  for (let i = 0; i < 5; i++) {
    const said = await say(i % 2 ? 'mirta' : 'radko', 0.3);
    expect(READ.startsWith(textOf(newest())!) && !said.mock.calls.length).toBe(true);
    await tap({ x: 90, y: 300 });
    await passTime(0.1);
    expect([textOf(newest()), said.mock.calls.length, goesOn.mock.calls.length]).toEqual([READ, 1, i + 1]);
  }
  await passTime(1);
  // Of the message above the last three, only the lower end would be visible.
  const seen = () => messages.children.map(({ active, opacity }) => active && opacity === 255);
  expect(seen()).toEqual([false, false, true, true, true]);
  const speeds = messages.children.map((message) => message.need(Skeleton).timeScale);
  expect(speeds).toEqual([0, 0, 0, 0, 1]);

  const said = await say('radko', 0.1);
  // On a slow machine, a single flick does not reach the first line.
  for (const _ of 'twice') {
    await down({ x: 90, y: 200 });
    for (const y of [190, 100, 30]) await move({ x: 90, y });
    await up({ x: 90, y: 30 });
  }
  await passTime(0.1);
  const state = () => [textOf(newest()) === READ, said.mock.calls.length, newest()!.active];
  expect([toScreen(newest()!).y < 0, goesOn.mock.calls.length, ...state()]).toEqual([
    true,
    5,
    false,
    0,
    true,
  ]);
  // The line is typed to its end outside of the visible part, and the conversation continues.
  await passTime(1.2);
  expect([...state(), seen()[0]]).toEqual([true, 1, false, true]);
});

test('an emotion applies until another person speaks, and a side until another one is set', async () => {
  const emotions: string[] = [];
  vi.spyOn(SpineSpeakerComponent.prototype, 'setEmotion').mockImplementation(async (emotion) => {
    emotions.push(emotion);
  });
  await say('radko', 0);
  await dialog.setEmotion('happy');
  await say('radko', 0);
  await say('radko', 0);
  await dialog.setOptions({ position: 'right' });
  await say('mirta', 0);
  await dialog.setOptions({});
  await say('mirta', 0);
  vi.restoreAllMocks();
  expect(emotions).toEqual(['default', 'happy', 'happy', 'default', 'default']);
  expect(messages.children.map(({ name }) => name.slice('message-'.length))).toEqual([
    ...['left', 'left', 'left', 'right', 'right'],
  ]);
  await expect(dialog.setSpeaker('nobody').then(() => dialog.setSpeech(LINE))).rejects.toThrow(/nobody$/);
});

test('after a tap on "Skip", the whole conversation appears at once, and a button closes it', async () => {
  const { tap } = finger();
  await dialog.setSkippable(true);
  const first = await say('radko', 0.5);
  const skip = dialog.node.child('chat/button-blue');
  const next = dialog.node.child('chat/next');
  await tap(onPage(skip));
  await passTime(0.1);
  expect([dialog.isSkipAll, first.mock.calls.length, dialog.closeButtons]).toEqual([true, 1, []]);
  const second = await say('mirta', 0.1);
  expect([second.mock.calls.length, textOf(newest())]).toEqual([1, READ]);
  const { timeScale, playing, picture, data } = newest()!.need(Skeleton);
  // The mouth has moved while the text was typed, and has the shape of the emotion again.
  const smiles = picture!.children.some((part) => (part as Sprite).texture === data!.pictures.smile);
  expect([timeScale, playing.map(({ name }) => name), smiles]).toEqual([0, ['alive', 'default-begin'], true]);
  await dialog.end();
  await passTime(0.5);
  expect([dialog.isSkipAll, dialog.closeButtons, next.opacity]).toEqual([false, [skip, next], 255]);
  const hidden = vi.fn();
  void dialog.hide().then(hidden);
  await passTime(0.5);
  expect([hidden.mock.calls.length, next.opacity]).toEqual([1, 0]);
});

test.each([
  ['during the last line closes the conversation', 1, false],
  ['before the last line shows the other lines', 0, true],
])('a tap on "Skip" %s', async (_, linesRead, isOpen) => {
  const { tap } = finger();
  const canvas = scenes.find('Canvas')!;
  const backdrop = new BackdropManager();
  backdrop.setController(
    tree('backdrop', {}, has(BackdropController, { target: canvas })).need(BackdropController),
  );
  const targetResolver = new TargetResolver([() => [canvas]]);
  const talk = dialogProducer({ targetResolver, i18n: { t: () => LINE }, isChat: true });
  const line = { translation: 'skipConversation', speech: 'radko' } as const;
  const over = vi.fn();
  void new ScenarioManager({ dialog: talk }, backdrop)
    .play([
      [
        {
          type: 'dialog',
          holder: { written: 'canvas' },
          skippable: true,
          dialog: [{ ...line }, { ...line }],
        },
      ],
    ])
    // The next test removes the conversation.
    .then(over, () => {});
  for (let i = 0; i < linesRead; i++) {
    await passTime(3);
    await tap({ x: 90, y: 100 });
  }
  await passTime(0.3);
  await tap(onPage(dialog.node.child('chat/button-blue')));
  await passTime(2);
  expect([messages.children.length, over.mock.calls.length]).toEqual(isOpen ? [2, 0] : [0, 1]);
});

test('after the last line, a tap anywhere ends the conversation, but scrolling back does not', async () => {
  const { tap, down, move, up } = finger();
  for (const who of ['radko', 'mirta', 'radko', 'mirta', 'radko']) await say(who, 3);
  await dialog.end();
  await passTime(0.5);
  const isOver = vi.fn();
  void nextTap(dialog.closeButtons).then(isOver);
  // On a slow machine, a single flick does not reach the first line.
  for (const _ of 'twice') {
    await down({ x: 90, y: 200 });
    for (const y of [190, 100, 30]) await move({ x: 90, y });
    await up({ x: 90, y: 30 });
  }
  await passTime(0.1);
  expect([messages.children[0]!.active, isOver.mock.calls.length]).toEqual([true, 0]);
  await tap({ x: 10, y: 10 });
  expect(isOver).toHaveBeenCalled();
});

/** Returns the middle of a node in pixels. */
function onPage(node: Node) {
  const { x, y } = toScreen(node);
  return { x: x / 4, y: y / 4 };
}
