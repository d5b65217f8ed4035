import { expect, test } from 'vitest';
import { engine } from '../engine';
import { colorAt, openPicture, pixels } from '../testing/picture';
import { child } from '../testing/world';
import { Skeleton } from './Skeleton';

const world = openPicture();

test('a picture stands upright on its bone, turned, sized and coloured as the bone and its slot say', async () => {
  const data = {
    name: 'card',
    pictures: { card: pixels(['#ffffff', '#00ff00'], ['#0000ff', '#ffff00']) },
    json: {
      bones: [{ name: 'root', x: 10 }],
      slots: [{ name: 'card', bone: 'root', attachment: 'card', color: 'ff00ff' }],
      skins: { default: { card: { card: { x: 20, width: 40, height: 20 } } } },
      animations: { turn: { bones: { root: { rotate: [{ angle: 90 }] } } } },
    },
  };
  const skeleton = child(world.root, 'figure', { x: 100, y: 100 }).addComponent(Skeleton, { data });
  await engine.step(0.1);
  // The card covers 110 to 150 and 90 to 110.
  const upright = [
    [115, 105],
    [145, 105],
    [115, 95],
    [145, 95],
    [115, 112],
  ];
  const seen = (places: number[][]) => places.map(([x = 0, y = 0]) => colorAt({ x, y }));
  expect(seen(upright)).toEqual(['ff00ff', '000000', '0000ff', 'ff0000', '000000']);

  skeleton.setAnimation(0, 'turn');
  await engine.step(0.1);
  // A quarter turn to the left around (110, 100): the upper left corner is now the lower left one.
  expect(
    seen([
      [105, 105],
      [105, 135],
      [115, 105],
      [115, 135],
    ]),
  ).toEqual(['ff00ff', '000000', '0000ff', 'ff0000']);
});
