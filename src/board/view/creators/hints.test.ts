import { expect, test, vi } from 'vitest';
import { engine } from '#engine/engine';
import { child, near, testRoot } from '#engine/testing/world';
import { play as run } from '../../animations/Animation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { AnimationGroups } from '../../systems/game-action/GameActionBuilder';
import { TestBoard } from '../../testing/TestBoard';
import { DragAnimationBuilder } from '../builders/DragAnimationBuilder';
import { hintEach, hintPair, MergeHelpAnimationBuilder } from '../builders/MergeHelpAnimationBuilder';
import { nodeOf } from '../nodeOf';
import { attractEntities, pulseEntity } from './hints';

async function play(seconds: number): Promise<void> {
  for (let frame = 0; frame < Math.round(seconds * 50); frame++) {
    void engine.step(0.02);
    await new Promise((resolve) => setImmediate(resolve));
  }
}

/** Creates a board with two items at the given distance. */
function pair(distance: number) {
  const root = testRoot();
  const board = new TestBoard('a1 a1');
  const entities = [board.item(0, 0), board.item(0, 1)] as const;
  entities.forEach((entity, i) => {
    entity.getComponent('render')!.node = child(root, 'item', { x: i * distance });
  });
  const builder = new MergeHelpAnimationBuilder({
    pair: hintPair(attractEntities),
    each: hintEach((entity) => pulseEntity(entity, { maxScale: 1.2, duration: 0.5, iterationCount: 2 })),
  });
  const show = (groups: AnimationGroups) => groups.flat().forEach(({ animation }) => void run(animation));
  return { board, entities, builder, show, nodes: entities.map((entity) => nodeOf(entity)!) };
}

const places = (nodes: readonly { x: number; scale: number }[]) =>
  nodes.map(({ x, scale }) => ({ x, scale }));

test.each([
  { distance: 100, swing: 10 },
  { distance: 300, swing: 15 },
])(
  'items at a distance of $distance move by $swing towards each other, and back when the hint ends',
  async (row) => {
    const { entities, builder, show, nodes } = pair(row.distance);
    const help = { entity1: entities[0], entity2: entities[1] };
    show(builder.build([{ key: 'pair', help }]));
    await play(0.36);
    expect(nodes.map(({ x }) => x)).toEqual([row.swing, row.distance - row.swing]);
    // While they are moving, the same hint is not started again.
    expect(builder.build([{ key: 'pair', help }])).toEqual([]);

    show(builder.build([{ key: 'pair' }]));
    await play(0.2);
    expect(places(nodes)).toEqual([near({ x: 0, scale: 1 }), near({ x: row.distance, scale: 1 })]);
    expect(builder.build([{ key: 'pair' }])).toEqual([]);
  },
);

test('an item that the player drags during a hint stays under the finger', async () => {
  const { board, entities, builder, show, nodes } = pair(100);
  show(builder.build([{ key: 'pair', help: { entity1: entities[0], entity2: entities[1] } }]));
  await play(0.2);
  const { grid, cell: startCell, entity } = board.spot(0, 0);
  new DragAnimationBuilder().build([{ grid, startCell, entity, position: { x: 40, y: 70 } }]);
  show(builder.build([{ key: 'pair' }]));
  await play(0.5);
  expect([nodes[0]!.position, nodes[0]!.scale, nodes[1]!.x]).toEqual([{ x: 40, y: 70 }, 1, 100]);
});

test('the items of a hint grow, and get their size back as soon as it ends', async () => {
  const { entities, builder, show, nodes } = pair(100);
  show(builder.build([{ key: 'each', help: { entities } }]));
  await play(0.3);
  expect(places(nodes)).toEqual([near({ x: 0, scale: 1.2 }), near({ x: 100, scale: 1.2 })]);
  show(builder.build([{ key: 'each' }]));
  await play(0.02);
  expect(nodes.map(({ scale }) => scale)).toEqual([1, 1]);
});

test('a hint that a tutorial has ended does not end again at the next touch', async () => {
  const hide = vi.fn();
  const builder = new MergeHelpAnimationBuilder({
    hand: () => [[{ animation: new FunctionAnimation(() => {}, hide) }]],
  });
  builder.build([{ key: 'hand', help: {} }]);
  for (const { animation } of builder.endAll().flat()) await run(animation);
  expect(hide).toHaveBeenCalledOnce();
  expect(builder.build([{ key: 'hand' }])).toEqual([]);
});
