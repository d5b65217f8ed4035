import '#engine/testing/world';
import { expect, test, vi } from 'vitest';
import { Button } from '#engine/controls/Button';
import { toScreen } from '#engine/drawing/stage';
import { engine } from '#engine/engine';
import type { Vec2 } from '#engine/geometry';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { time } from '#system/time';
import { exhibits } from './exhibits';

const logged = [vi.spyOn(console, 'error'), vi.spyOn(console, 'warn')];
document.body.style.cssText = 'margin: 0; height: 780px';
// The clock stands still: on a slow machine, the typeface comes later than the game waits for it.
time.setNow(time.now());
await during(import('./main'));
time.setNow(null);

/** Converts a position to pixels of the page, as `finger` needs it. */
function onPage({ x, y }: Vec2): Vec2 {
  const pixels = document.body.clientWidth / screen.visible.width;
  return { x: x * pixels, y: y * pixels };
}

test('the menu opens an exhibit, and its button returns to the menu', async () => {
  const { tap } = finger();
  const card = scenes.current.findComponents(Button)[0]!;
  await tap(onPage(toScreen(card.node)));
  await playUntil(() => scenes.find('Canvas/exhibit'));
  await passTime(0.1);
  expect(location.hash).toBe(`#${Object.keys(exhibits)[0]}`);
  await tap(onPage(toScreen(scenes.find('Canvas/menu')!)));
  await playUntil(() => !scenes.find('Canvas/exhibit'));
});

test.each(Object.keys(exhibits))('%s moves and takes touches without an error', async (key) => {
  const before = scenes.current;
  location.hash = key;
  await playUntil(() => scenes.current !== before);
  const exhibit = scenes.find('Canvas/exhibit')!;
  await passTime(0.1);
  const { down, move, up, tap } = finger();
  const { width, height } = screen.visible;
  await down(onPage({ x: width / 2, y: height / 2 }));
  for (const step of [20, 60, 100]) await move(onPage({ x: width / 2 + step, y: height / 2 + step }));
  await up(onPage({ x: width / 2 + 100, y: height / 2 + 100 }));
  for (const { node } of exhibit.findComponents(Button).slice(0, 5)) await tap(onPage(toScreen(node)));
  await passTime(0.2);
  // Drawing must cause no error, either.
  await engine.step(0);
  expect([logged.flatMap(({ mock }) => mock.calls), exhibit.isValid]).toEqual([[], true]);
});
