import { afterEach, beforeEach, expect, test } from 'vitest';
import { CompositeEvent } from '#core/events/CompositeEvent';
import { createMoneyDash } from '#game/events/coin/createMoneyDash';
import { EventMoneyDashConfig } from '#game/events/coin/EventMoneyDashConfig';
import { openShop } from '#game/testing/openShop';
import { settle } from '#system/testing/settle';
import { time } from '#system/time';
import { Packs } from '../packs/Packs';
import { packModules } from './packModules';

const HOUR = 3_600_000;

beforeEach(() => time.setNow(HOUR));
afterEach(() => time.setNow(null));

async function open() {
  const { game, items, offers, add } = await openShop();
  game.canPay = true;
  const moneyDash = createMoneyDash({
    items,
    getConfig: () => EventMoneyDashConfig,
    getNeededCoins: () => Infinity,
    tasksOpened: new CompositeEvent([]),
  });
  await packModules({
    userManager: { hasCurrentUser: () => true, getCurrentUser: () => ({ items }) },
    offers,
    moneyDash,
  }).validateUserItem.init();
  const packs = () => items.getSpec('offers').map(({ name }) => name);
  return { items, offers, moneyDash, add, packs };
}

test('players get the starter packs one after another', async () => {
  const { items, add, packs } = await open();
  const seen = (): string[] => packs().filter((name) => /newbie|professional/.test(name));
  add('resources', 'level', 4);
  const steps = [seen()];
  for (const act of [
    () => items.add({ spec: 'tags', name: 'payer' }),
    () => add('resources', 'level', 3),
    () => items.add({ spec: 'tags', name: 'newbiePack' }),
    () => items.add({ spec: 'tags', name: 'professionalPack' }),
  ]) {
    time.setNow(time.now() + HOUR);
    act();
    steps.push(seen());
  }
  expect(steps).toEqual([['newbiePack'], ['newbiePack'], ['newbiePack'], ['professionalPack'], []]);
});

test('a countdown continues after the purchase, until the goods have arrived', async () => {
  const { items, offers, moneyDash, add } = await open();
  add('resources', 'level', 4);
  const [pack] = new Packs({ items, modules: { offers, moneyDash } }).get('starter');
  const left = pack!.getTime();
  items.add({ spec: 'tags', name: 'newbiePack' });
  time.setNow(time.now() + HOUR);
  expect([left > 3600, items.has('offers', 'newbiePack'), left - pack!.getTime()]).toEqual([
    true,
    false,
    3600,
  ]);
});

test('each coin event brings its pack only once, even if the player reaches several targets', async () => {
  const { items, moneyDash, add } = await open();
  const at = async (day: number, act = () => {}) => {
    time.setNow(Date.UTC(2026, 0, day, 12));
    await settle();
    act();
    await settle();
    return [moneyDash.getCurrentStateKey(), items.get('offers', 'moneyDashPack')?.serialize().amount];
  };
  add('resources', 'level', 4);
  const [wednesday, thursday, friday] = [7, 8, 9];
  await at(wednesday);
  await moneyDash.init();
  await moneyDash.afterInit();
  expect([
    await at(wednesday, () => moneyDash.getState('pre_active').changeState()),
    await at(wednesday, () => add('offers', 'moneyDashPack', -1)),
    await at(thursday, () => moneyDash.getState('active').emitMetaTaskEvent('CHARGE_COINS', 50)),
    await at(thursday, () => {
      moneyDash.getState('reward').changeState();
      moneyDash.getState('active').confirmClaimReward();
    }),
    await at(friday, () => moneyDash.getState('done').changeState()),
    await at(wednesday + 6),
    await at(wednesday + 7),
  ]).toEqual([
    ['active', 1],
    ['active', 0],
    ['reward', 0],
    ['active', 0],
    ['wait_restart', 0],
    ['soon', 1],
    ['pre_active', 1],
  ]);
});
