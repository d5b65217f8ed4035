import { afterEach, expect, test } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Label } from '#engine/drawing/Label';
import { frames } from '#engine/frames';
import { Prefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { child, testRoot } from '#engine/testing/world';
import { time } from '#system/time';
import { EmptyState } from '../meta-game/states/EmptyState';
import { EventMetaModule } from '../meta-game/states/EventMetaModule';
import { TimerState } from '../meta-game/states/TimerState';
import { TimerComponent } from '../ui/TimerComponent';
import { EventWidgetPresenter } from './EventWidgetPresenter';
import { TimerWidgetUpdateHandler } from './widgetUpdateHandlers';

afterEach(() => time.setNow(null));

const prefab = new Prefab('meta/widgets/race', () => {
  const clock = tree('clock', {}, has(Label));
  return tree('race', {}, tree('timer', {}, has(TimerComponent, { label: clock.need(Label) }), clock));
});

test('a widget comes and goes with its event, and shows the countdown that the player is to see', async () => {
  time.setNow(Date.UTC(2026, 0, 1));
  const event = new EventMetaModule({
    defaultState: 'soon',
    unavailableStates: ['soon'],
    states: {
      soon: new EmptyState(),
      active: new EmptyState({ subStates: ['expire'] }),
      done: new EmptyState(),
      expire: new TimerState({ endTime: new ValueGetter(time.now() + 90_000) }),
    },
  });
  await event.init();
  const holder = child(testRoot(), 'widgets');
  const presenter = new EventWidgetPresenter({
    prefab,
    holderGetter: new ValueGetter(holder),
    eventGetter: new ValueGetter(event),
    updateHandler: new TimerWidgetUpdateHandler({ done: 'soon' }),
  });
  await presenter.init();
  await presenter.update();
  expect(holder.children).toHaveLength(0);

  await event.changeState('active');
  const [first] = holder.children;
  const clock = first?.findComponent(Label);
  expect(clock?.string).toBe('00:01:30');
  time.setNow(time.now() + 5000);
  frames.act(0.3);
  expect(clock?.string).toBe('00:01:25');
  await event.changeState('done');
  expect([holder.children, clock?.node.active]).toEqual([[first], false]);

  await event.changeState('soon');
  expect(holder.children).toHaveLength(0);
  await event.changeState('active');
  expect(holder.children[0]).not.toBe(first);
  presenter.release();
  await event.changeState('soon');
  expect(holder.children).toHaveLength(1);
});
