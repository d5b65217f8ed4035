import { expect, test, vi } from 'vitest';
import { engine } from '../engine';
import { block, colorAt, openPicture } from '../testing/picture';
import { materials } from './materials';
import { Sprite } from './Sprite';

/** What a page finds whose site does not allow 'unsafe-eval'. */
const forbid = () => {
  throw new EvalError('Forbidden by the site');
};
vi.stubGlobal('Function', new Proxy(Function, { construct: forbid, apply: forbid }));

const world = openPicture();

test('a page that may not make functions from texts shows the game all the same', async () => {
  const sprite = block(world.root, 0xff0000, { x: 100, y: 100, width: 80, height: 80 }).need(Sprite);
  sprite.material = materials.rounded;
  sprite.material?.set('size', { x: 80, y: 80 });
  sprite.material?.set('radius', 40);
  await engine.step(0.1);
  expect([colorAt({ x: 62, y: 62 }), colorAt({ x: 62, y: 100 })]).toEqual(['000000', 'ff0000']);
});
