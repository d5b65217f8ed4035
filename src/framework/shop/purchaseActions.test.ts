import { expect, test, vi } from 'vitest';
import { ActionCaller } from '../actions/ActionCaller';
import { ActionManager } from '../actions/ActionManager';
import { FunctionAction } from '../actions/FunctionAction';
import { playerWith } from '../testing/playerItems';
import { CheckApplicationPurchaseAction, WatchAdAction } from './purchaseActions';

test.each([
  ['coin', 10, 'Purchase', 'done'],
  ['coin', 9, 'NoCrystall', 'nothing done'],
  ['USD', 0, 'Purchase', 'done'],
])('10 %s with %d of them: %s, %s', async (currency, coins, expected, answer) => {
  const run = vi.fn(async (_: string) => {});
  const actionManager = new ActionManager({ create: (name) => new FunctionAction(() => run(name)) });
  const action = new CheckApplicationPurchaseAction({
    userManager: playerWith({ spec: 'resources', name: 'coin', amount: coins }),
    product: { currency, price: 10 },
    spec: 'resources',
    caller: new ActionCaller({
      actionManager,
      answers: { purchase: 'Purchase', noFunds: 'NoCrystall' },
    }),
  });
  const told = await action.run().then(
    () => 'done',
    (reason: unknown) => (reason === undefined ? 'nothing done' : reason),
  );
  await vi.waitUntil(() => run.mock.calls.length);
  expect([told, run.mock.calls]).toEqual([answer, [[expected]]]);
});

test('an advertisement is paid for when it has been watched', async () => {
  const userManager = playerWith();
  const watch = (hasAd: boolean) =>
    new WatchAdAction({
      userManager,
      adService: { hasAd: () => hasAd, showAd: async () => {} },
      items: [{ spec: 'resources', name: 'coin', amount: 5 }],
    }).run();
  await expect(watch(false)).rejects.toBeUndefined();
  await watch(true);
  expect(userManager.getCurrentUser().items.get('resources', 'coin')).toMatchObject({ amount: 5 });
});
