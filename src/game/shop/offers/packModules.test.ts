import '#engine/testing/device';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { CompositeEvent } from '#core/events/CompositeEvent';
import { StateMetaModule } from '#framework/meta-game/states/StateMetaModule';
import { time } from '#system/time';
import { createMoneyDash } from '#game/events/coin/createMoneyDash';
import { EventMoneyDashConfig } from '#game/events/coin/EventMoneyDashConfig';
import { Packs } from '../packs/Packs';
import { packModules } from './packModules';
import { openShop } from '#game/testing/openShop';

const HOUR = 3_600_000;

beforeEach(() => time.setNow(HOUR));
afterEach(() => time.setNow(null));

async function open() {
  const { game, items, offers, add } = await openShop();
  game.canPay = true;
  const moneyDash = createMoneyDash({
    items,
    getConfig: () => EventMoneyDashConfig,
    getNeededCoins: () => 0,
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

test('a pack that is shown goes on counting when it has been bought, until its goods have flown', async () => {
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

test('each coin event brings its pack once', async () => {
  const { items, moneyDash, add } = await open();
  const beginAt = (hours: number) =>
    moneyDash.setStateData('timer_expire', { startTime: hours * HOUR, endTime: Infinity });
  const amountAfter = (hours: number) => {
    time.setNow(time.now() + hours * HOUR);
    moneyDash.events.announce(StateMetaModule.EVENT_CHANGE_STATE);
    return items.get('offers', 'moneyDashPack')?.serialize().amount;
  };
  beginAt(2);
  const amounts = [amountAfter(2)];
  add('offers', 'moneyDashPack', -1);
  amounts.push(amountAfter(1));
  beginAt(5);
  amounts.push(amountAfter(1), amountAfter(1));
  expect(amounts).toEqual([1, 0, 1, 1]);
});
