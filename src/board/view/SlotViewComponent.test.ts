import { expect, test } from 'vitest';
import { Touch } from '#engine/input/Touch';
import { child, testRoot } from '#engine/testing/world';
import { SlotViewComponent } from './SlotViewComponent';

test('a slot emits one event when a finger enters it, and one when it leaves', () => {
  const slot = child(testRoot(), 'slot', { x: 100, width: 80, height: 80 });
  const view = slot.addComponent(SlotViewComponent);
  const told: unknown[] = [];
  slot.on(SlotViewComponent.EVENT_CHANGE_STATE, (...states) => told.push(states));
  for (const x of [0, 70, 130, 150]) view.updateState(new Touch(1, { x, y: 0 }, [slot]));
  expect(told).toEqual([
    ['active', 'inactive'],
    ['inactive', 'active'],
  ]);
});
