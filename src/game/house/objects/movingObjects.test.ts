import { expect, test } from 'vitest';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ClipPlayer } from '#engine/clip/ClipPlayer';
import { engine } from '#engine/engine';
import { Skeleton } from '#engine/skeleton/Skeleton';
import type { SkeletonData } from '#engine/skeleton/SkeletonData';
import { child, testRoot } from '#engine/testing/world';
import { ChandelierAnimationViewComponent } from './ChandelierAnimationViewComponent';
import { MetaChestAnimationViewComponent } from './MetaChestAnimationViewComponent';

const turn = [{ angle: 0 }, { time: 1, angle: 90 }];
const data: SkeletonData = {
  name: 'lamp',
  pictures: {},
  json: {
    bones: [{ name: 'root' }],
    animations: {
      swing: { bones: { root: { rotate: turn } }, events: [{ time: 0.4, name: 'ready_to_fall' }] },
      still: { bones: { root: { rotate: turn } } },
    },
  },
};

/** Returns the tenth of a second in which the promise resolves. */
async function endOf(work: Promise<unknown>): Promise<number> {
  let isOver = false;
  void work.then(() => (isOver = true));
  for (let tenth = 0; tenth < 30; tenth++) {
    await engine.step(tenth && 0.1);
    if (isOver) return tenth;
  }
  return Infinity;
}

test.each([
  ['from the event of a swing', 'swing', 1, 4],
  ['from its end if there is none', 'still', 1, 10],
  ['at once if it does not move', 'swing', 0, 0],
] as const)('the chandelier falls %s', async (_, animation, timeScale, end) => {
  const node = child(testRoot(), 'chandelier');
  const spine = node.addComponent(Skeleton, { data, defaultAnimation: animation, timeScale });
  const fall = { create: () => new FunctionAnimation(() => {}) };
  const animationComponent = node.addComponent(AnimationControllerComponent, { items: { fall } });
  const chandelier = node.addComponent(ChandelierAnimationViewComponent, { spine, animationComponent });
  expect(await endOf(chandelier.triggerFall())).toBe(end);
});

test('a chest jumps, or shows the end of the jump at once, and fades out', async () => {
  const node = child(testRoot(), 'chest');
  const jumpAnimation = node.addComponent(ClipPlayer, {
    defaultClip: {
      name: 'jump',
      duration: 1,
      tracks: [
        {
          prop: 'y',
          keys: [
            [0, 0],
            [1, 50],
          ],
        },
      ],
    },
  });
  const chest = node.addComponent(MetaChestAnimationViewComponent, { jumpAnimation, finalStateNode: node });
  expect([await endOf(chest.jump()), node.y]).toEqual([10, 50]);
  node.y = 0;
  expect([await endOf(chest.teleport()), node.y]).toEqual([1, 50]);
  expect([await endOf(chest.hide()), node.active]).toEqual([3, false]);
});
