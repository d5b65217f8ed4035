import { afterEach, expect, test, vi } from 'vitest';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { EventEmitter } from '#core/events/EventEmitter';
import { sleep } from '#core/time/sleep';
import { playerItems } from '#framework/testing/playerItems';
import { TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { applicationReactions } from '#game/merge/view/applicationReactions';
import { createBoard } from '#game/testing/createBoard';
import { storeWith } from '#game/testing/storeWith';
import { AdService } from '#platform/ads/AdService';
import type { EventData } from '#platform/analytics/AnalyticsProvider';
import { PaymentService } from '#platform/payments/PaymentService';
import { AnalyticsPresenter, type ListenedEvent } from './AnalyticsPresenter';
import { AdjustEventMappingConfig } from './attributionEvents';
import { boardStatistics } from './boardStatistics';
import { houseStatistics } from './houseStatistics';
import { adStatistics, purchaseStatistics } from './paidStatistics';
import { playerStatistics } from './playerStatistics';

const answered = () => sleep(5);

afterEach(() => void vi.restoreAllMocks());

async function listen(listenEvents: readonly ListenedEvent[], fails = false) {
  const told: [event: string, data: EventData][] = [];
  const track = vi.fn();
  const presenter = new AnalyticsPresenter({
    listenEvents,
    activityTracker: { track },
    getContext: () => ({}),
    getScreenName: () => 'haverly',
    analyticsService: {
      logEvent(event, data = {}) {
        if (fails) throw new Error('No statistics');
        told.push([event, data]);
        return Promise.reject(new Error('No network'));
      },
    },
  });
  await presenter.init();
  return { told, track, presenter };
}

test('earned and spent resources are reported with their source, the first spending of crystals also by itself', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const items = playerItems(
    { spec: 'resources', name: 'coin', amount: 100 },
    { spec: 'resources', name: 'crystal', amount: 20 },
  );
  const { told, track } = await listen(playerStatistics(items));
  const amount = (name: string, count: number) => [items.create({ spec: 'resources', name, amount: count })];
  items.charge(amount('coin', 50), { sourced: 'merge_task' });
  items.charge(amount('coin', 1), { sourced: 'merge_task', product: { id: 'pack' } });
  items.charge([items.create({ spec: 'entities', name: 'coin-1' })]);
  for (const _ of ['first', 'second']) items.spend(amount('crystal', 5));
  const crystals = (previous_value: number) => [
    'spend_resource',
    { name: 'crystal', previous_value, value: 5, sourced: 'haverly' },
  ];
  await answered();
  expect(told).toEqual([
    ['earn_resource', { name: 'coin', previous_value: 100, value: 50, sourced: 'merge_task' }],
    ['earn_resource', { name: 'coin', previous_value: 150, value: 1, sourced: 'pack' }],
    crystals(20),
    ['first_spend_crystal', { sourced: 'haverly' }],
    crystals(15),
  ]);
  expect(track).toHaveBeenCalledTimes(5);
});

test('the board reports what the player unlocks, lacks and finds', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const eventEmitter = new EventEmitter();
  const board = await createBoard({
    store: storeWith({ '0:0': 'shipping-box-4' }),
    createScreen: () => ({
      Reactions: applicationReactions({ eventEmitter, runAction: () => {}, input: () => {} }),
    }),
  });
  const { items, modules } = board.player;
  const { told } = await listen(boardStatistics({ eventEmitter, entityState: modules.entityState }));
  await board.touch(0, 0);
  await board.touch(0, 0);
  const found = board.grid.placed('drag').map(({ entity }) => entity.type);
  await answered();
  expect(told).toEqual([['new_item', { item_id: found.find((type) => type !== 'shipping-box-4') }]]);

  const locked = (type: string, lock: string) => ({ entity: { type }, lock: { type: lock } });
  told.length = 0;
  eventEmitter.announce(UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE, [
    locked('a-1', 'bubble'),
    locked('b-1', 'timer'),
    locked('c-1', 'web'),
  ]);
  await answered();
  expect(told).toEqual([
    ['bubble_open', { item_id: 'a-1' }],
    ['timer_acceleration', { item_id: 'b-1' }],
  ]);

  items.spend([items.create({ spec: 'resources', name: 'energy', amount: 100 })]);
  await board.touch(0, 0);
  await answered();
  expect(told.at(-1)).toEqual(['not_enough_energy', {}]);
});

test('the player can finish a task and gets the reward, even if the statistics fail', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const items = playerItems({ spec: 'resources', name: 'coin', amount: 1 });
  const events: TaskMetaModule['events'] = new EventEmitter();
  await listen([...houseStatistics({ events }), ...playerStatistics(items)], true);
  const others = vi.fn();
  events.on(TaskMetaModule.EVENT_COMPLETE_TASK, others);
  await events.emitToAll(TaskMetaModule.EVENT_COMPLETE_TASK, { task: { id: 1, type: 'adventure' } });
  items.charge([items.create({ spec: 'resources', name: 'coin', amount: 5 })]);
  expect([others.mock.calls.length, items.serialize()]).toEqual([
    1,
    [expect.objectContaining({ amount: 6 })],
  ]);
  await answered();
  expect(warn).toHaveBeenCalledTimes(2);
});

test('an advertisement is reported with its revenue, a purchase with its price', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const ads: AdService['events'] = new EventEmitter();
  const payments: PaymentService['events'] = new EventEmitter();
  const { told } = await listen([
    ...adStatistics('reward', { events: ads }),
    purchaseStatistics({ events: payments }),
  ]);
  ads.announce(AdService.EVENT_AD_START_WATCH);
  ads.announce(AdService.EVENT_AD_WATCHED);
  const income = { currency: 'USD', provider: 'IronSource:rewarded' };
  ads.announce(AdService.EVENT_AD_WATCHED, { ...income, amount: 0.01 });
  const goods = { key: 'hard_currency_offer_1', price: 1.99, currency: 'USD' };
  payments.announce(PaymentService.EVENT_PURCHASE_COMPLETE, goods, { transactionId: 'a1' });
  await answered();
  const ad = { name: 'reward', sourced: 'haverly' };
  expect(told).toEqual([
    ['ad_event', { ...ad, type: 'try_show' }],
    ['ad_event', { ...ad, type: 'watch' }],
    ['ad_event', { ...ad, type: 'watch' }],
    ['ad_event', { ...ad, ...income, type: 'ilrd', revenue: 0.01 }],
    ['payment_real', { name: 'hard_currency_offer_1', price: 1.99, currency: 'USD', transaction_id: 'a1' }],
  ]);
});

test.each<[event: keyof typeof AdjustEventMappingConfig, data: EventData, told: string | undefined]>([
  ['earn_resource', { name: 'level', previous_value: 1, value: 1 }, 'level_2'],
  ['earn_resource', { name: 'level', previous_value: 5, value: 1 }, undefined],
  ['earn_resource', { name: 'coin', previous_value: 1, value: 1 }, undefined],
  ['task_complete', { task_type: 'adventure', task_id: 24 }, 'ev_fountain'],
  ['task_complete', { task_type: 'meta-entity', task_id: 24 }, undefined],
  ['ad_event', { type: 'ilrd', provider: 'IronSource:rewarded', revenue: 1, currency: 'USD' }, 'ad_revenue'],
  ['ad_event', { type: 'watch' }, undefined],
])('the attribution service gets %s %j as %s', (event, data, told) => {
  expect(AdjustEventMappingConfig[event](data)[0]?.event).toBe(told);
});
