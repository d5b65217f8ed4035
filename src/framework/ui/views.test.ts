import { expect, test } from 'vitest';
import { child, near, testRoot } from '#engine/testing/world';
import { RadialArrangementComponent } from './RadialArrangementComponent';
import { ViewControlComponent } from './ViewControlComponent';

test('active children spread over a circle; a single one stands in the middle', () => {
  const circle = child(testRoot(), 'circle');
  circle.addComponent(RadialArrangementComponent, { radius: 10, startAngle: 90 });
  const first = child(circle, 'first', { x: 3 });
  expect(first.position).toEqual({ x: 0, y: 0 });
  child(circle, 'hidden', { active: false, x: 3 });
  const last = child(circle, 'last');
  expect([first.position, last.position]).toEqual([near({ x: 0, y: -10 }), near({ x: 0, y: 10 })]);
});

test('a picture keeps covering the view, however it is pushed and scaled', async () => {
  const view = child(testRoot(), 'view', { width: 100, height: 100 });
  const target = child(view, 'map', { width: 400, height: 400 });
  const corner = child(target, 'corner', { x: 180, y: 180 });
  const control = view.addComponent(ViewControlComponent, { target, maxScaling: 1 });
  control.scaling = 150;
  expect([control.scaling, target.scale]).toEqual([100, 1]);
  await control.scrollToNode(corner);
  expect(target.position).toEqual({ x: -180, y: -180 });
  control.scaling = 100;
  expect(target.position).toEqual({ x: -150, y: -150 });
});
