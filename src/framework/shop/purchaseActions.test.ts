import { expect, test, vi } from 'vitest';
import { ActionCaller } from '../actions/ActionCaller';
import { ActionManager } from '../actions/ActionManager';
import { FunctionAction } from '../actions/FunctionAction';
import { playerItems } from '../testing/playerItems';
import { User } from '../user/User';
import { UserManager } from '../user/UserManager';
import { CheckApplicationPurchaseAction, WatchAdAction } from './purchaseActions';

function player(coins: number) {
  const userManager = new UserManager();
  const items = playerItems({ spec: 'resources', name: 'coin', amount: coins });
  userManager.setCurrentUser(new User({ items, settings: null as never }));
  return userManager;
}

test.each([
  ['coin', 10, 'Buy', 'done'],
  ['coin', 9, 'Earn', 'nothing done'],
  ['USD', 0, 'Buy', 'done'],
])('10 %s with %d of them: %s, %s', async (currency, coins, expected, answer) => {
  const run = vi.fn(async (_: string) => {});
  const actionManager = new ActionManager({ create: (name) => new FunctionAction(() => run(name)) });
  const action = new CheckApplicationPurchaseAction({
    userManager: player(coins),
    product: { currency, price: 10 },
    spec: 'resources',
    caller: new ActionCaller({
      actionManager,
      actions: [
        ['purchase', 'Buy'],
        ['noFunds', 'Earn'],
      ],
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
  const userManager = player(0);
  const watch = (hasAd: boolean) =>
    new WatchAdAction({
      userManager,
      adService: { hasAd: () => hasAd, watchAd: async () => {} },
      items: [{ spec: 'resources', name: 'coin', amount: 5 }],
    }).run();
  await expect(watch(false)).rejects.toBeUndefined();
  await watch(true);
  expect(userManager.getCurrentUser().items.get('resources', 'coin')).toMatchObject({ amount: 5 });
});
