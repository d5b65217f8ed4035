import { afterEach, expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { ValueGetter } from '#core/getters/ValueGetter';
import { child, testRoot } from '#engine/testing/world';
import { Offer } from '#framework/offers/Offer';
import { playerWith } from '#framework/testing/playerItems';
import { TimerComponent } from '#framework/ui/TimerComponent';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { VisibleComponent } from '#game/kit/visibility/VisibleComponent';
import { time } from '#system/time';
import { OfferWidgetPresenter } from './OfferWidgetPresenter';
import { OfferWidgetViewComponent } from './OfferWidgetViewComponent';
import { widgetOffers } from './widgetOffers';

const NOW = Date.UTC(2026, 0, 10);
const hoursAgo = (hours: number) => new Date(NOW - hours * 3_600_000).toISOString();

afterEach(() => {
  vi.useRealTimers();
  time.setNow(null);
});

test.each([
  ['a running offer', 47, 3600, 2],
  // If its end triggered an update, the widget would be updated hundreds of times a second.
  ['an offer that has ended', 49, 0, 1],
])('%s shows the time that is left', async (_, hours, seconds, looks) => {
  vi.useFakeTimers({ now: NOW });
  const userManager = playerWith({
    spec: 'offers',
    name: 'newbiePack',
    amount: 1,
    restoredAt: hoursAgo(hours),
  });
  const pack = userManager.getCurrentUser().items.get('offers', 'newbiePack') as CountableUserItem;
  const check = { resolve: () => pack.amount > 0, update() {}, reset() {} };
  const offer = new Offer({
    id: 'starter_offer_1',
    type: 'purchase',
    defaultState: 'unavailable',
    states: { available: [check] },
  });
  const getOffers = () => [offer];
  const presenter = new OfferWidgetPresenter({
    userManager,
    offersGetter: new ValueGetter({ getOffers }),
    widgetOffers: widgetOffers({ get: () => expect.unreachable() }),
  });
  Inject.setRegistry(new DIInjectRegistry(new DI({ OfferWidgetPresenter: one(() => presenter) })));
  await presenter.init();

  const node = child(testRoot(), 'offer');
  const countdown = node.addComponent(TimerComponent);
  const setTimer = vi.spyOn(countdown, 'setTimer');
  const visible = node.addComponent(VisibleComponent);
  node.addComponent(OfferWidgetViewComponent, {
    offerId: 'starter_offer_1',
    action: 'DoShowStarterOfferWindow',
    visible,
    countdown,
  });
  expect([visible.isVisible, setTimer.mock.lastCall?.[0]?.getTime()]).toEqual([true, seconds]);
  vi.advanceTimersByTime(3_600_000);
  expect(setTimer).toHaveBeenCalledTimes(looks);
  pack.amount = 0;
  expect(visible.isVisible).toBe(false);
  presenter.release();
});
