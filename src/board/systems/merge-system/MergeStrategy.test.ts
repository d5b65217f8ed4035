import { expect, test } from 'vitest';
import { TestBoard } from '../../testing/TestBoard';
import { CompositeMergeStrategy, PreventMergeOnEmitStrategy, SimpleMergeStrategy } from './MergeStrategy';

interface Candidate {
  type: string;
  emitted?: number;
  isBubble?: boolean;
}

const merge = { entityType: 'a2' };
const entities = {
  webbed: { components: { merge } },
  generator: { components: { merge, removeOnEmit: {} } },
  fragile: { components: { merge, removeOnEmit: {}, preventMergeOnEmit: {} } },
};

test.each<[string, Candidate, Candidate, boolean]>([
  ['equal items', { type: 'a1' }, { type: 'a1' }, true],
  ['different items', { type: 'a1' }, { type: 'b1' }, false],
  ['items of the highest level', { type: 'a3' }, { type: 'a3' }, false],
  ['items that cannot be dragged', { type: 'webbed' }, { type: 'webbed' }, true],
  ['an item and one in a bubble', { type: 'a1' }, { type: 'a1', isBubble: true }, false],
  ['used generators', { type: 'generator', emitted: 1 }, { type: 'generator', emitted: 1 }, true],
  ['unused fragile generators', { type: 'fragile' }, { type: 'fragile' }, true],
  ['fragile generators, one of them used', { type: 'fragile' }, { type: 'fragile', emitted: 1 }, false],
])('whether items can merge: %s', (_, first, second, expected) => {
  const { factory } = new TestBoard('', { entities });
  const rule = new CompositeMergeStrategy([new SimpleMergeStrategy(), new PreventMergeOnEmitStrategy()]);
  const create = ({ type, emitted, isBubble }: Candidate) => {
    const entity = factory.create(type);
    if (emitted) entity.getComponent('removeOnEmit')!.currentEmitCount = emitted;
    if (isBubble) entity.getComponent('merge')!.enable = false;
    return entity;
  };
  const [a, b] = [create(first), create(second)];
  expect([rule.canMerge(a, b), rule.canMerge(b, a)]).toEqual([expected, expected]);
  expect(rule.canMerge(a, a)).toBe(false);
});
