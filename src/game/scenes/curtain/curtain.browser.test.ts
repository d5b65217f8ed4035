import './curtain.prefab';
import { afterEach, expect, test } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { instantiate } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { passTime } from '#engine/testing/passTime';
import { MotionSceneTransitionComponent } from '#framework/scenes/MotionSceneTransitionComponent';

afterEach(() => screen.resize({ width: 720, height: 1280 }));

test('the closed curtain has no gap, even after the screen was turned and above any design', async () => {
  await (await bundles.open('resources')).load('transition/general', 'prefab');
  const node = instantiate('resources/transition/general');
  scenes.keep(node);
  const transition = node.need(MotionSceneTransitionComponent);
  void transition.show();
  await passTime(1);

  const halves = transition.motionLayers[0]!.motions.map((motion) => motion.node);
  const covered = () => {
    const { width, height } = screen.visible;
    const [left, right] = halves.map((half) => half.worldBox());
    return [
      left!.x <= 0 && left!.x + left!.width >= right!.x && right!.x + right!.width >= width,
      ...[left!, right!].map((box) => box.y <= 0 && box.y + box.height >= height),
    ];
  };
  const frames = [
    ...([
      [360, 640],
      [640, 360],
      [844, 390],
      [1280, 720],
      [300, 1400],
      [2400, 300],
    ] as const),
  ];
  for (const [width, height] of frames) {
    screen.resize({ width, height });
    expect(covered(), `${width}x${height}`).toEqual([true, true, true]);
  }
  screen.fit({ design: { width: 1600, height: 1000 }, fitWidth: true, fitHeight: false });
  expect(covered()).toEqual([true, true, true]);
  node.destroy();
});
