import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { forever, wait } from '#engine/runs/steps';
import { child, testRoot } from '#engine/testing/world';
import { settle } from '#system/testing/settle';
import { play } from '../../animations/Animation';
import { TestBoard } from '../../testing/TestBoard';
import { TweenAnimation } from '../animations/NodeAnimation';
import { DropMoveAnimationBuilder } from './DragAnimationBuilder';

const { TAG } = TweenAnimation;

test.each([
  { stopActions: undefined, goOn: ['pulse', 'glow'] },
  { stopActions: ['glow'], goOn: [TAG, 'pulse'] },
  { stopActions: [], goOn: [] },
])(
  'with the option $stopActions, a dropped item continues the motions $goOn',
  async ({ stopActions, goOn }) => {
    const { cell, entity } = new TestBoard('a1').spot(0, 0);
    const root = testRoot();
    const node = child(root, 'item');
    entity.getComponent('render')!.node = node;
    cell.getComponent('render')!.node = child(root, 'cell', { x: 50 });
    const tags = [TAG, 'pulse', 'glow'];
    for (const tag of tags) node.run(forever(wait(1)), tag);
    const [group] = new DropMoveAnimationBuilder({ stopActions }).build([{ cell, entity }]);
    const settling = play(group![0]!.animation);
    for (let frame = 0; frame < 3; frame++) {
      await settle();
      void engine.step(0.1);
    }
    await settling;
    expect([node.x, tags.filter((tag) => node.countRuns(tag) > 0)]).toEqual([50, goOn]);
  },
);
