import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent } from '#engine/input/TouchEvent';
import type { Node } from '#engine/nodes/Node';
import { child, testRoot } from '#engine/testing/world';
import { BackdropController } from './BackdropController';
import { BackdropManager } from './BackdropManager';

function createBackdrop() {
  const canvas = child(testRoot(), 'Canvas', { width: 720, height: 1280 });
  const node = child(canvas, 'backdrop');
  const manager = new BackdropManager();
  manager.setController(node.addComponent(BackdropController, { target: canvas }));
  const log: string[] = [];
  const listening = (name: string, parent = canvas): Node => {
    const target = child(parent, name);
    for (const type of ['touch-start', 'touch-cancel']) target.on(type, () => log.push(`${type} ${name}`));
    return target;
  };
  return { manager, node, listening, log };
}

function touch(target: Node): void {
  const finger = new Touch(1, { x: 0, y: 0 }, pathOf(target));
  new TouchEvent('touch-start', finger, [finger]).send();
}

async function frames(): Promise<void> {
  for (let i = 0; i < 5; i++) await engine.step(0.1);
}

test('the layer is there until its last user has gone', async () => {
  const { manager, node, listening } = createBackdrop();
  const item = listening('item');
  void manager.show();
  void manager.show();
  await frames();
  expect([node.active, node.opacity, node.width]).toEqual([true, 191, 720]);
  manager.highlight(item);
  void manager.hide();
  await frames();
  expect([node.active, node.opacity, item.group]).toEqual([true, 191, 'highlight']);
  void manager.hide();
  await frames();
  expect([node.active, node.opacity, item.group]).toEqual([false, 0, 'default']);
});

test('a new user is not left in the light by one who has just gone', async () => {
  const { manager, node } = createBackdrop();
  void manager.show();
  await frames();
  manager.once(BackdropManager.EVENT_HIDE, () => frames());
  void manager.hide(1);
  await engine.step(0);
  void manager.show();
  for (let i = 0; i < 5; i++) await frames();
  expect([manager.isShown(), node.active, node.opacity]).toEqual([true, true, 191]);
});

test('only chosen nodes and what stands in them take touches', () => {
  const { manager, listening, log } = createBackdrop();
  const [card, other] = [listening('card'), listening('other')];
  const sign = listening('sign', card);
  manager.enable();
  manager.attachInput(card);
  touch(sign);
  touch(other);
  expect(log.splice(0)).toEqual(['touch-start sign', 'touch-start card', 'touch-cancel other']);
  manager.highlight(other, { input: false });
  touch(other);
  manager.disable();
  touch(other);
  expect(log).toEqual(['touch-cancel other', 'touch-start other']);
});

test('what is put aside comes back with its touches, beside what has been let take them meanwhile', () => {
  const { manager, listening } = createBackdrop();
  const [lit, attached, late] = [listening('lit'), listening('attached'), listening('late')];
  const can = () => [lit, attached, late].map((node) => manager.hasInput(node));
  manager.enable();
  manager.highlight(lit, { input: false });
  manager.attachInput(attached);
  manager.stashHighlight();
  expect([can(), lit.group]).toEqual([[false, false, false], 'default']);
  manager.attachInput(late);
  manager.restoreHighlight();
  expect([can(), lit.group]).toEqual([[true, true, true], 'highlight']);
});

test('what ends while something else keeps the screen does not come back with the rest', () => {
  const { manager, listening } = createBackdrop();
  const [counter, mark] = [listening('counter'), listening('mark')];
  manager.enable();
  manager.highlight(counter);
  manager.highlight(mark);
  manager.stashHighlight();
  manager.unhighlight(counter);
  manager.restoreHighlight();
  expect([counter, mark].map((node) => [manager.hasInput(node), node.group])).toEqual([
    [false, 'default'],
    [true, 'highlight'],
  ]);
});
