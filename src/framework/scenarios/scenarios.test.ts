import { expect, test, vi } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { engine } from '#engine/engine';
import { frames } from '#engine/frames';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent } from '#engine/input/TouchEvent';
import { scenes } from '#engine/scenes/scenes';
import { child, testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import { BackdropController } from '../ui/backdrop/BackdropController';
import { BackdropManager } from '../ui/backdrop/BackdropManager';
import { DialogComponent } from '../ui/dialogs/DialogComponent';
import { dialogProducer } from './producers/dialogs';
import { eventProducer, waitProducer } from './producers/flow';
import { backdropProducer, highlightProducer, inputProducer } from './producers/guidance';
import type { ScenarioConfig } from './Scenario';
import { ScenarioManager } from './ScenarioManager';
import { TargetResolver } from './TargetResolver';

/** Types its line for two seconds. */
class Hint extends DialogComponent {
  override async setSpeech(): Promise<void> {
    await frames.pause(2);
  }
}

function open() {
  const canvas = child(testRoot(), 'Canvas', { width: 100, height: 100 });
  const layer = child(canvas, 'backdrop').addComponent(BackdropController, { target: canvas });
  const backdrop = new BackdropManager();
  backdrop.setController(layer);
  const button = child(canvas, 'button');
  const emitter = new EventEmitter();
  const told: unknown[] = [];
  emitter.on('done', (data) => told.push(data));
  const resolver = new TargetResolver([(target) => (target === 'button' ? [button] : null)]);
  const scenarios = new ScenarioManager(
    {
      wait: waitProducer,
      event: eventProducer(emitter),
      backdrop: backdropProducer,
      highlight: highlightProducer(resolver),
      input: inputProducer(resolver),
      dialog: dialogProducer({ targetResolver: resolver, i18n: { t: String } }),
    },
    backdrop,
  );
  return { backdrop, button, canvas, scenarios, told };
}

const done = { type: 'event', event: 'done', data: 1 } as const;
const lock = { type: 'input', action: 'lock' } as const;
const unlock = { type: 'input', action: 'unlock' } as const;
const dim = { type: 'backdrop', action: 'show' } as const;

async function pass(seconds: number): Promise<void> {
  for (let time = 0; time < seconds - 1e-9; time += 0.1) {
    await engine.step(0.1);
    await settle();
  }
}

test('a group begins when the slowest step of the one before it has ended', async () => {
  const { scenarios, told } = open();
  const config: ScenarioConfig = [
    [
      { type: 'wait', time: 0.5 },
      { type: 'wait', time: '2' },
    ],
    [done],
  ];
  void scenarios.play(config);
  await pass(1.8);
  expect(told).toEqual([]);
  await pass(0.5);
  expect(told).toEqual([1]);
  expect(() => scenarios.createScenario([[done], [{ type: 'scrollView' }]])).toThrow(
    'Not found ScenarioProducer: scrollView',
  );
  expect(told).toEqual([1]);
});

test('an action that no step knows, from a document, does nothing', async () => {
  const { backdrop, scenarios, told } = open();
  const steps = [
    { type: 'input', action: 'detach-input' },
    { type: 'backdrop', action: 'toString' },
  ];
  await scenarios.play([steps, [done]]);
  expect([backdrop.isEnabled, told]).toEqual([false, [1]]);
});

test('a run that is stopped gives the screen back, and lets nothing more begin', async () => {
  const { backdrop, button, scenarios, told } = open();
  const run = scenarios.createRun();
  const config: ScenarioConfig = [
    [lock],
    [lock, dim, { type: 'highlight', targets: [{ written: 'button' }] }],
    [{ type: 'input', action: 'wait', targets: [{ written: 'button' }] }],
    [done],
  ];
  const playing = scenarios.createScenario(config, run).run();
  await pass(0.5);
  expect([backdrop.isEnabled, backdrop.isShown(), backdrop.hasInput(button)]).toEqual([true, true, true]);
  run.stop();
  await playing;
  await pass(0.5);
  expect([backdrop.isEnabled, backdrop.isShown(), button.group, told]).toEqual([false, false, 'default', []]);
});

test('when the player leaves the scene, what plays there ends, and nothing of it is left for the next scene', async () => {
  const { backdrop, scenarios, told } = open();
  await scenarios.play([[lock]]);
  const playing = scenarios.play([[lock], [{ type: 'wait', time: 1 }], [done]]);
  await pass(0.5);
  scenarios.leaveScene();
  expect([await playing, told, backdrop.isEnabled]).toEqual([false, [], false]);
  backdrop.enable();
  await scenarios.play([[unlock]]);
  expect(backdrop.isEnabled).toBe(true);
});

test('a window that a lesson has darkened stands out again when the lesson breaks off', () => {
  const { backdrop, button: window, scenarios } = open();
  backdrop.enable();
  backdrop.highlight(window);
  const run = scenarios.createRun();
  const look = () => [window.group, backdrop.hasInput(window)];
  run.lower(window);
  expect(look()).toEqual(['default', false]);
  run.stop();
  expect(look()).toEqual(['highlight', true]);
});

test('a step that goes on after the end of its run takes nothing from the player', async () => {
  const { backdrop, button, scenarios } = open();
  const run = scenarios.createRun();
  run.stop();
  run.lock();
  void run.dim();
  run.lift(button);
  await pass(0.5);
  expect([backdrop.isEnabled, backdrop.isShown(), button.group]).toEqual([false, false, 'default']);
});

test('what one scenario leaves behind, the next one can take away, but not the light of a window', async () => {
  const { backdrop, scenarios } = open();
  await scenarios.play([[lock]]);
  await scenarios.createScenario([[lock]]).run();
  for (const step of [unlock, unlock]) await scenarios.createScenario([[step]]).run();
  expect(backdrop.isEnabled).toBe(false);
  void backdrop.show();
  await pass(0.3);
  await scenarios.play([[unlock], [{ type: 'backdrop', action: 'hide' }]]);
  expect([backdrop.isEnabled, backdrop.isShown()]).toEqual([true, true]);
});

test('a lesson that begins over a window stays dim when that closes', async () => {
  const { backdrop, scenarios } = open();
  void backdrop.show();
  await pass(0.3);
  void scenarios.play([[dim], [{ type: 'wait', time: 2 }], [{ type: 'backdrop', action: 'hide' }]]);
  await pass(0.5);
  void backdrop.hide();
  await pass(0.5);
  expect(backdrop.isShown()).toBe(true);
  await pass(2);
  expect(backdrop.isShown()).toBe(false);
});

test('it stays dim between two steps, while the player can already go on', async () => {
  const { backdrop, button, scenarios } = open();
  const isDim = () => backdrop.getController().node.opacity > 0;
  const touch = vi.fn();
  button.on('touch-start', touch);
  const tap = () => {
    const finger = new Touch(1, { x: 0, y: 0 }, pathOf(button));
    new TouchEvent('touch-start', finger, [finger]).send();
    return touch.mock.calls.length;
  };
  const undim = { type: 'backdrop', action: 'hide' } as const;
  const play = async (...config: ScenarioConfig) => {
    const run = scenarios.createRun();
    run.beforeUndim = () => frames.pause(0.7);
    void scenarios.createScenario(config, run).run();
    await pass(0.5);
    return [isDim(), tap()];
  };
  expect(await play([dim], [undim])).toEqual([true, 1]);
  expect(await play([dim])).toEqual([true, 1]);
  await pass(1);
  expect(await play([lock], [dim], [undim])).toEqual([true, 1]);
});

test('a hint can be followed while it is typed, but is not dismissed unread by a tap anywhere', async () => {
  const { button, canvas, scenarios, told } = open();
  vi.spyOn(scenes, 'current', 'get').mockReturnValue(canvas.parent!);
  button.addComponent(Hint);
  const place = { written: 'button' };
  const hint = {
    type: 'dialog',
    holder: place,
    state: 'skip',
    dialog: { translation: 'level_up.title', speech: {} },
  } as const;
  const wait = { type: 'input', action: 'wait' } as const;
  const tap = async () => {
    const finger = new Touch(1, { x: 0, y: 0 }, pathOf(button));
    new TouchEvent('touch-end', finger, [finger]).send();
    await pass(0.5);
    return told.length;
  };
  void scenarios.play([[hint], [{ ...wait, targets: [place] }], [done], [hint], [wait], [done]]);
  await pass(0.5);
  expect(await tap()).toBe(1);
  expect(await tap()).toBe(1);
  await pass(2);
  expect(await tap()).toBe(2);
});

test('after a talk that was broken off, the beginning of the next one is told, too', async () => {
  const { canvas, scenarios } = open();
  const [eventEmitter, begun] = [new EventEmitter(), vi.fn()];
  eventEmitter.on(DialogComponent.Events.SHOW, begun);
  const targetResolver = new TargetResolver([() => [canvas]]);
  const produce = dialogProducer({ targetResolver, i18n: { t: String }, isChat: true, eventEmitter });
  for (let talks = 1; talks <= 2; talks++) {
    child(canvas, 'talk').addComponent(Hint);
    const run = scenarios.createRun();
    const dialog = { translation: 'skipConversation', speech: 'mirta' } as const;
    void produce({ type: 'dialog', holder: canvas, dialog }, run)();
    await pass(0.5);
    run.stop();
    expect(begun).toHaveBeenCalledTimes(talks);
  }
});

test('a scenario does not wait for a tap on something that has left the screen', async () => {
  const { backdrop, button, scenarios } = open();
  const playing = scenarios.play([
    [lock],
    [{ type: 'input', action: 'wait', targets: [{ written: 'button' }] }],
  ]);
  await pass(0.1);
  button.detach();
  await expect(playing).rejects.toThrow('Gone before it was touched: button');
  expect(backdrop.isEnabled).toBe(false);
});
