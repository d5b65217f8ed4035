import { expect, test } from 'vitest';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { has, tree } from '#engine/scenes/tree';
import { ParticlesAnimationViewComponent } from './ParticlesAnimationViewComponent';

test.each([
  ['more over a large object', { x: 10, y: 10 }, { width: 100, height: 50 }, [1000, 500]],
  ['never fewer', { x: 10, y: 10 }, { width: 5, height: 5 }, [20, 10]],
  ['as many if they came out of one line', { x: 10, y: 0 }, { width: 100, height: 50 }, [20, 10]],
])('particles are spread over the object, %s', (_, posVar, objectSize, counts) => {
  const node = tree('dust', {}, has(ParticleSystem, { total: 20, emissionRate: 10, posVar }));
  const particles = node.need(ParticleSystem);
  const view = node.addComponent(ParticlesAnimationViewComponent, { particles, multiplyCountByArea: true });
  view.init({ objectSize });
  expect([particles.total, particles.emissionRate]).toEqual(counts);
  expect(particles.posVar).toEqual({ x: objectSize.width, y: objectSize.height });
});
