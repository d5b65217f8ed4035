import { afterEach, expect, test } from 'vitest';
import { ScrollView } from '#engine/controls/ScrollView';
import { pathOf, Touch } from '#engine/input/Touch';
import { TouchEvent, type TouchType } from '#engine/input/TouchEvent';
import { scenes } from '#engine/scenes/scenes';
import { child } from '#engine/testing/world';
import { ScrollStopPropagationComponent } from './ScrollStopPropagationComponent';

afterEach(() => scenes.current.destroyChildren());

/** A list with a button. Code that waits for a tap listens to a node below the canvas. */
function createList(fields: Partial<ScrollStopPropagationComponent>) {
  const canvas = child(scenes.current, 'Canvas');
  const dialog = child(canvas, 'dialog');
  const view = child(dialog, 'view', { width: 100, height: 100 });
  const list = child(view, 'list', { width: 100, height: 300, y: -100 });
  const button = child(list, 'button');
  const scrollView = view.addComponent(ScrollView, { content: list });
  view.addComponent(ScrollStopPropagationComponent, { scrollView, ...fields });
  let taps = 0;
  dialog.on('touch-end', () => taps++, undefined, true);
  const drag = (distance: number) => {
    const finger = new Touch(1, { x: 0, y: 0 }, pathOf(button));
    const send = (type: TouchType) => new TouchEvent(type, finger, [finger]).send(!finger.isClaimed);
    send('touch-start');
    finger.moveTo({ x: 0, y: distance });
    send('touch-move');
    send('touch-end');
    return taps;
  };
  return { scrollView, drag };
}

test.each([
  ['a tap', 3, {}, 1],
  ['a scroll', 40, {}, 0],
  ['a scroll that has nowhere to go', -40, {}, 0],
  ['a scroll to the ignored edge', 400, { ignoreBottomBound: true }, 1],
  ['a scroll to the other edge', 400, { ignoreTopBound: true }, 0],
])('%s', (_, distance, fields, taps) => {
  const { drag } = createList(fields);
  expect(drag(distance)).toBe(taps);
});

test('a list that grows under a resting finger has not been scrolled', () => {
  const { drag, scrollView } = createList({});
  scrollView.content.on('touch-start', () => (scrollView.content.height = 500), undefined, true);
  expect(drag(0)).toBe(1);
});
