/*
 * Builds small node trees, changes them and compares the logged hooks, events and positions with
 * exact expected values, so most tests pin an order of calls and not just a result. `Diary`
 * components record their hooks in an array that several of them can share. Trees made with
 * `child(null, …)` or `new Node()` stay outside the scene and run no hooks until they are added
 * below `testRoot()`. Time passes only through `engine.step`, which drives `start`, `update` and
 * the schedules.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { Container } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { engine } from '../engine';
import { child, near, reported, testRoot } from '../testing/world';
import { Component } from './Component';
import { Node } from './Node';

/** Logs the hooks that are called. */
class Diary extends Component {
  /**
   * `addComponent` assigns its fields before any logged hook runs, so passing one array to several
   * diaries yields a single log that shows the order across nodes.
   */
  log: string[] = [];
  onLoadHook: (() => void) | null = null;
  #write(hook: string) {
    this.log.push(`${this.node.name} ${hook}`);
  }
  override onLoad() {
    this.#write('load');
    this.onLoadHook?.();
  }
  override onEnable() {
    this.#write('enable');
  }
  override start() {
    this.#write('start');
  }
  override update() {
    this.#write('update');
  }
  override onDisable() {
    this.#write('disable');
  }
  override onDestroy() {
    this.#write('destroy');
  }
}

/**
 * Empties the array in place and returns what it held. The diaries keep their reference to it, so
 * a new array here would cut them off from the test.
 */
const take = (log: string[]) => log.splice(0);

test('a tree loads parents first, then enables, starts before it updates, and ends in the same order', async () => {
  const log: string[] = [];
  const top = new Node('top');
  const below = child(top, 'below');
  top.addComponent(Diary, { log });
  below.addComponent(Diary, { log });
  expect(log).toEqual([]);

  const root = testRoot();
  root.addChild(top);
  // Waking loads the whole subtree before any component is settled, so both loads come before the
  // first enable.
  expect(take(log)).toEqual(['top load', 'below load', 'top enable', 'below enable']);
  await engine.step(0.1);
  await engine.step(0.1);
  // A component starts and gets its first update in the same frame; the second frame only updates.
  expect(take(log)).toEqual([
    ...['top start', 'below start', 'top update', 'below update'],
    ...['top update', 'below update'],
  ]);
  top.detach();
  root.addChild(top);
  // Coming back to the scene neither loads nor starts again: both are remembered per component,
  // and only the change of activity is repeated.
  expect(take(log)).toEqual(['top disable', 'below disable', 'top enable', 'below enable']);
  top.destroy();
  // `destroy` settles the components of all nodes in the subtree before it ends the first one, so
  // a parent's `onDestroy` runs when its descendants are already disabled.
  expect(take(log)).toEqual(['top disable', 'below disable', 'top destroy', 'below destroy']);
  expect([top.isValid, below.isValid, root.children.length]).toEqual([false, false, 0]);
});

test('a component that switches its node off while loading: its neighbour loads, nothing is enabled', () => {
  const log: string[] = [];
  const node = new Node('node');
  const inner = child(node, 'inner');
  node.addComponent(Diary, { log, onLoadHook: () => (node.active = false) });
  node.addComponent(Diary, { log });
  inner.addComponent(Diary, { log });
  testRoot().addChild(node);
  // The first hook puts the node to sleep in the middle of waking. The loop over its own
  // components still finishes, but the walk into the children stops, so `inner` is not even
  // loaded.
  expect(take(log)).toEqual(['node load', 'node load']);
  node.active = true;
  expect(take(log)).toEqual(['inner load', 'node enable', 'node enable', 'inner enable']);
});

test('a listener of a removal reads where the child stood and gives it a new home without a hook', () => {
  const root = testRoot();
  const [old, home] = [child(root, 'old', { x: 100 }), child(root, 'home', { x: 30 })];
  const moved = child(old, 'moved', { x: 5 });
  const log: string[] = [];
  moved.addComponent(Diary, { log });
  // Drops the load and enable entries, so that the empty log below proves the move ran no hook.
  take(log);
  const seen: unknown[] = [];
  old.on('child-removed', (node: Node) => {
    seen.push(node.toWorld(), node.activeInHierarchy, old.children.length);
    home.addChild(node);
  });
  // The child is taken out of the list first but keeps its parent and activity until the listeners
  // have run, hence 100 + 5 = 105 and still active. As `home` is active too, the new parent
  // changes nothing that a hook would report.
  moved.detach();
  expect(seen).toEqual([{ x: 105, y: 0 }, true, 0]);
  expect([moved.parent, moved.activeInHierarchy, log]).toEqual([home, true, []]);
  expect(home.view.children).toContain(moved.view);
});

test('a move arrives, whatever a listener does with the node on its way', () => {
  const root = testRoot();
  const [from, goal] = [child(root, 'from'), child(root, 'goal')];
  const node = child(from, 'node');
  // Tries to pull the node back while it is being moved; `addChild` ignores a child that is
  // already moving.
  from.on('child-removed', () => from.addChild(node));
  goal.addChild(node);
  expect([node.parent, from.children.length, goal.children]).toEqual([goal, 0, [node]]);
});

test('hooks and listeners may meddle with what is under way', () => {
  const root = testRoot();
  const log: string[] = [];
  const node = new Node('node');
  const inner = child(node, 'inner');
  inner.addComponent(Diary, { log });
  // A node that is moved before its own hooks have run still gets them.
  node.addComponent(class extends Component {
    override onEnable = () => root.addChild(inner);
    override onDestroy = () => void (this.node.active = true);
  }); // prettier-ignore
  root.addChild(node);
  // `inner` was loaded but not yet enabled when it was moved. Its activity is the same under
  // `root`, so only the mark for unsettled hooks makes the move run `onEnable`.
  expect([log, inner.parent]).toEqual([['inner load', 'inner enable'], root]);

  node.active = false;
  node.destroy();
  // `onDestroy` sets `active` to true, but the node is already invalid by then and cannot wake
  // again.
  expect(node.activeInHierarchy).toBe(false);

  // The new parent is removed while the node is being moved there.
  const goal = child(root, 'goal');
  // When `inner` leaves `root`, this puts `goal` below it. Finishing the move would close a circle
  // of parents, so `goal.addChild` gives up and leaves `inner` without a parent.
  root.once('child-removed', () => inner.addChild(goal));
  goal.addChild(inner);
  expect([goal.parent, inner.parent]).toEqual([inner, null]);
});

test('a guard that resizes its node inside "size" ends after two rounds', () => {
  const node = new Node();
  // Setting 80 calls the guard, which sets 50 and so causes a second call; that one sets 50 again,
  // which is no change and ends the chain.
  const guard = vi.fn(() => (node.width = Math.min(node.width, 50)));
  node.on('size', guard);
  node.width = 80;
  expect([node.width, guard.mock.calls.length]).toEqual([50, 2]);
});

test('siblings hear of every change of their order, the parent only when they change places', () => {
  const parent = new Node('parent');
  const [first, second] = [child(parent, 'first'), child(parent, 'second')];
  const log: string[] = [];
  for (const node of [first, second]) node.on('sibling-order', () => log.push(node.name));
  parent.on('children-reordered', () => log.push('reordered'));
  const third = child(parent, 'third');
  expect(take(log)).toEqual(['first', 'second']);
  // 99 is clamped to the last index, 2, which gives second, third, first. The parent hears of it
  // before the siblings do.
  first.siblingIndex = 99;
  expect(take(log)).toEqual(['reordered', 'second', 'first']);
  third.destroy();
  expect(take(log)).toEqual(['second', 'first']);
  // `first` already stands at index 1 after `third` has gone, so nothing is emitted.
  first.siblingIndex = 1;
  expect(log).toEqual([]);
});

test('siblings are drawn by their index and remember their order; own drawings lie below', () => {
  const parent = new Node();
  const [a, b, c] = [
    child(parent, 'a', { zIndex: 1 }),
    child(parent, 'b', { zIndex: -5 }),
    child(parent, 'c'),
  ];
  parent.view.addChild(new Container());
  const drawn = () => {
    parent.view.sortChildren();
    return parent.view.children.map((view) => [a, b, c].find((node) => node.view === view)?.name ?? 'own');
  };
  // The drawing that belongs to the parent itself stays below even a child with a `zIndex` of -5.
  expect(drawn()).toEqual(['own', 'b', 'c', 'a']);
  a.zIndex = b.zIndex = 0;
  expect(drawn()).toEqual(['own', 'a', 'b', 'c']);
  expect(parent.children).toEqual([a, b, c]);
});

test('world positions pass through the whole chain, boxes join the active children', () => {
  const top = Object.assign(new Node(), { x: 100, y: 50, angle: 90, scale: 2 });
  const node = child(top, 'node', { x: 10, width: 20, height: 10, anchorX: 0, anchorY: 0 });
  // The local point (10, 0) is doubled to (20, 0), turned by 90 degrees to (0, 20) and moved by
  // (100, 50).
  expect(node.toWorld()).toEqual(near({ x: 100, y: 70 }));
  expect(node.toLocal({ x: 100, y: 70 })).toEqual(near({ x: 0, y: 0 }));
  expect(node.box()).toEqual({ x: 10, y: 0, width: 20, height: 10 });
  expect(node.worldBox()).toEqual(near({ x: 80, y: 70, width: 20, height: 40 }));
  const far = child(node, 'far', { x: 100, width: 2, height: 2 });
  // The centre of `far` lies at 100 and its edge at 101 in the node, thus at 111 in `top` and at
  // 50 + 222 = 272 in the world; the box begins at 70, which leaves 202.
  expect(node.worldBox().height).toBeCloseTo(202);
  far.active = false;
  expect(node.worldBox().height).toBeCloseTo(40);

  const other = child(null, 'other', { x: 3 });
  const before = node.toWorld();
  node.moveTo(other);
  expect(node.toWorld()).toEqual(near({ x: before.x, y: before.y }));
});

test('a node that moves into a window about to grow stands where it will be seen', () => {
  const root = testRoot();
  const window = child(root, 'window', { x: 100, scale: 0 });
  const list = child(window, 'list', { x: 10, scaleX: 2 });
  const guest = child(root, 'guest', { x: 150, y: 7 });
  guest.moveTo(list);
  // The window's scale of 0 counts as 1, since nothing could be divided by 0: 150 - 100 = 50 in
  // the window, then (50 - 10) / 2 = 20 in the list.
  expect(guest.position).toEqual({ x: 20, y: 7 });
  // Within the window nothing depends on its scale.
  guest.moveTo(window);
  expect(guest.position).toEqual({ x: 50, y: 7 });
});

test('look-up goes depth first, takes derived classes and can ask for the own flag', () => {
  class Special extends Diary {}
  const top = new Node('top');
  const [off, on] = [child(top, 'off', { active: false }), child(top, 'on')];
  const deep = child(off, 'deep').addComponent(Special);
  const last = on.addComponent(Diary);
  const own = top.addComponent(Diary);
  expect(top.findComponents(Diary)).toEqual([own, deep, last]);
  expect(top.findComponent(Diary, { self: false })).toBe(deep);
  // The filter compares each node's own flag. `off` matches but has no component, while `deep` is
  // itself active although its parent is not.
  expect(off.findComponents(Diary, { active: false })).toEqual([]);
  expect(top.findComponents(Special)).toEqual([deep]);
});

test('a look-up for what must be there names what is missing, and where', () => {
  const card = child(child(null, 'window'), 'card');
  const price = child(card, 'price', { active: false });
  expect(card.parent!.child('card/price')).toBe(price);
  // The message gives the whole path that was asked for, even though `card` exists and only the
  // next name is missing.
  expect(() => card.parent!.child('card/prize/coin')).toThrow('No node "card/prize/coin" below window');
  expect(() => price.need(Diary)).toThrow('No Diary on the node or below it: window/card/price');
});

test('errors and rejections of hooks are reported, the others go on', async () => {
  const log: string[] = [];
  const node = child(testRoot(), 'node');
  node.addComponent(Diary, { log, onLoadHook: () => { throw new Error('broken hook'); } }); // prettier-ignore
  node.on('ring', () => Promise.reject(new Error('broken promise')));
  node.on('ring', () => log.push('heard'));
  node.emit('ring');
  await engine.step(0.1);
  expect(log).toEqual(['node load', 'node enable', 'heard', 'node start', 'node update']);
  // The hook throws at once, while the rejection arrives later, which fixes this order. Neither
  // kept the later hooks or the second listener from running.
  expect(reported.splice(0).map(String)).toEqual(['Error: broken hook', 'Error: broken promise']);
});

test('a destroyed component takes its listeners, schedules and hooks along, a destroyed node everything', () => {
  const root = testRoot();
  const node = child(root, 'node');
  const [diary, other] = [node.addComponent(Diary), node.addComponent(Diary)];
  const heard = vi.fn();
  root.on('ring', heard, diary);
  // The same function with the same owner is kept once, so one emit calls it once.
  root.on('ring', heard, diary);
  root.emit('ring');
  expect(heard).toHaveBeenCalledOnce();
  diary.destroy();
  root.emit('ring');
  expect(heard).toHaveBeenCalledOnce();
  expect([diary.isValid, other.isValid, node.components]).toEqual([false, true, [other]]);

  const told: unknown[] = [];
  root.on('child-removed', () => told.push(node.isValid, other.log.at(-1)));
  node.on('active-changed', () => told.push(other.log.at(-1), node.activeInHierarchy));
  const drawing = node.view.addChild(new Container());
  node.destroy();
  expect(drawing.destroyed).toBe(true);
  // "active-changed" comes first, then the parent's "child-removed". Both run after the components
  // have ended, with the node already invalid and inactive.
  expect(told).toEqual(['node destroy', false, false, 'node destroy']);
  // None of these calls may throw.
  node.addChild(new Node());
  node.on('ring', heard);
  node.emit('ring');
  node.x = 5;
  node.active = false;
  // A destroyed node still returns a component, but one that has been ended and never joins its
  // list.
  expect(node.addComponent(Diary).isValid).toBe(false);
});

test('schedules wait with their component, fire once a frame and keep the rest of the time', async () => {
  const node = child(testRoot(), 'node');
  const diary = node.addComponent(Diary);
  const [everyThird, once] = [vi.fn(), vi.fn()];
  diary.schedule(everyThird, 0.3, { times: 3 });
  diary.scheduleOnce(once, 0);
  expect(once).not.toHaveBeenCalled();
  await engine.step(0.2);
  expect(once).toHaveBeenCalledExactlyOnceWith(0.2);
  node.active = false;
  await engine.step(5);
  node.active = true;
  await engine.step(0.2);
  // The 5 seconds spent inactive do not count: 0.2 + 0.2 = 0.4 passes the interval of 0.3, and the
  // remaining 0.1 helps the next step of 0.2 to reach it again.
  expect(everyThird).toHaveBeenCalledExactlyOnceWith(0.4);
  await engine.step(0.2);
  expect(everyThird).toHaveBeenCalledTimes(2);
  await engine.step(10);
  await engine.step(10);
  expect(everyThird).toHaveBeenCalledTimes(3);
});

test('a component that listens to many nodes keeps none of them in memory after their end', async () => {
  setFlagsFromString('--expose-gc');
  // A context created after the flag is set has a global `gc`, which the already running one may
  // lack.
  const collectGarbage = runInNewContext('gc') as () => void;
  const root = testRoot();
  const listener = root.addComponent(Diary);
  // A function of its own, so that no local variable of the test keeps the node alive.
  const listenTo = () => {
    const node = child(root, 'item');
    node.on('ring', () => node.name, listener);
    node.once('rest', () => node.name, listener, true);
    node.emit('rest');
    node.destroy();
    return new WeakRef(node);
  };
  const gone = listenTo();
  // A new `WeakRef` holds its target until the current job ends, so the test must wait before it
  // collects.
  await engine.step(0.1);
  collectGarbage();
  expect(gone.deref()).toBeUndefined();
});
