import { expect, test } from 'vitest';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { passTime, playUntil } from '#engine/testing/passTime';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';

test('taps that go on after the talk of the arrival do not lead to the board, but one after a pause does', async () => {
  await openGame(storeWith({}));
  await passTime(1);
  const parts = scenes.current.findComponents(UIAnimationComponent);
  const play = parts.find(({ node }) => node.name === 'play')!;
  const pixels = document.body.clientWidth / screen.visible.width;
  const { tap } = finger();
  // The middle of the button, which comes up in the lower right corner.
  const tapOn = () => tap({ x: (screen.visible.width - 110) * pixels, y: 128 * pixels });
  for (let late = 0; late < 3; late += play.active ? 1 : 0) {
    await tapOn();
    await passTime(0.5);
  }
  expect(scenes.current.name).toBe('Main');
  await passTime(0.5);
  await tapOn();
  await playUntil(() => scenes.current.name === 'Merge');
});
