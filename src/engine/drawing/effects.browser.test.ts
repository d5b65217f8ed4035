import { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { engine } from '../engine';
import { colorAt, openPicture } from '../testing/picture';
import { child } from '../testing/world';
import { MotionStreak } from './MotionStreak';
import { ParticleSystem } from './ParticleSystem';

const world = openPicture();
const [WHITE, BLACK] = ['ffffff', '000000'];

test('particles stay where they were emitted, in their size there, and go with the last of them', async () => {
  const node = child(world.root, 'effect', { x: 50, y: 100, scale: 2 });
  node.addComponent(ParticleSystem, {
    frame: Texture.WHITE,
    emissionRate: 10,
    total: 1,
    life: 1,
    startSize: 10,
    endSize: 0,
    endRadius: 0,
    duration: 0.5,
    removeWhenDone: true,
  });
  await engine.step(0.1);
  const seen = () =>
    [
      { x: 50, y: 100 },
      { x: 58, y: 100 },
      { x: 150, y: 100 },
    ].map(colorAt);
  expect(seen()).toEqual([WHITE, WHITE, BLACK]);
  node.x = 150;
  node.scale = 1;
  await engine.step(0.4);
  expect(seen()).toEqual(['eeeeee', BLACK, BLACK]);
  await engine.step(0.3);
  expect(node.isValid).toBe(true);
  await engine.step(0.4);
  expect(node.isValid).toBe(false);
});

test('a particle system that is switched off while it loads emits nothing, and begins anew on reset', async () => {
  const node = child(world.root, 'effect');
  const particles = node.addComponent(ParticleSystem, { enabled: false });
  await engine.step(1);
  expect(particles.picture?.children).toHaveLength(0);
  particles.enabled = true;
  await engine.step(0.5);
  expect(particles.picture?.children).toHaveLength(10);
  particles.reset();
  expect(particles.picture?.children).toHaveLength(0);
});

test('a ribbon follows its node and catches up with it', async () => {
  const node = child(world.root, 'star', { x: 50, y: 100 });
  node.addComponent(MotionStreak, { texture: Texture.WHITE, width: 20, fade: 0.5 });
  for (let i = 0; i < 5; i++) {
    await engine.step(0.05);
    node.x += 20;
  }
  await engine.step(0.05);
  const seen = () =>
    [
      { x: 145, y: 100 },
      { x: 145, y: 107 },
      { x: 60, y: 107 },
    ].map(colorAt);
  expect(seen()).toEqual([WHITE, WHITE, BLACK]);
  for (let i = 0; i < 6; i++) await engine.step(0.1);
  expect(seen()).toEqual([BLACK, BLACK, BLACK]);
});
