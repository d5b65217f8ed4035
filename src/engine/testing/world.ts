import { afterEach, beforeEach, expect } from 'vitest';
import { engine } from '../engine';
import { Node } from '../nodes/Node';

/** Errors of hooks and listeners. Tests remove those that they expect; any that are left fail the test. */
export const reported: unknown[] = [];
engine.onError = (error) => void reported.push(error);

beforeEach(() => {
  engine.manual = true;
});

afterEach(() => expect(reported.splice(0)).toEqual([]));

/** The root of a running scene, whose frames are run by `engine.step` or `passTime`. */
export function testRoot(): Node {
  const root = new Node('root');
  root.becomeRoot();
  return root;
}

/** A child of the given name and place. */
export function child(parent: Node | null, name: string, fields: Partial<Node> = {}): Node {
  const node = Object.assign(new Node(name), fields);
  parent?.addChild(node);
  return node;
}

/** Matches an object with these numbers, up to rounding errors. */
export const near = (place: Readonly<Record<string, number>>) =>
  Object.fromEntries(Object.entries(place).map(([key, value]) => [key, expect.closeTo(value, 6) as number]));
