import { beforeAll, expect, test } from 'vitest';
import type { DI } from '#core/di/DI';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { scenes } from '#engine/scenes/scenes';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { buttonsFor } from '#game/testing/buttonsFor';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { amountOf } from '../amountOf';
import { UIManagerComponent } from './UIManagerComponent';
import { UserItemPresenter } from './UserItemPresenter';

let game: DI;
let items: UserItemManager;

beforeAll(async () => {
  // The house has nothing to tell, and opens no window. Its story would update all counters in the middle of a test.
  const tasks = { base: { day: 2, isStarted: true, ids: [] }, delivery: { id: 1, isStarted: true } };
  game = await openGame(storeWith({}, { tasks }, { level: 3, crystal: 39 }));
  items = game.create('UserManager').getCurrentUser().items;
});

/** Returns the texts of all counters for an item, in the scene and in its windows. */
const shown = (spec: string, name: string) =>
  scenes.current.findComponents(UIManagerComponent).flatMap((counters) => {
    const node = counters.getUserItemComponent({ spec, name })?.node;
    return node ? [node.findComponents(Label).at(-1)!.string] : [];
  });

/** Resolves with the texts of the counters at the moment when an item arrives, and after it has been added. */
async function arrival(spec: string, name: string): Promise<string[][]> {
  let before: string[] | null = null;
  const note = () => (before ??= shown(spec, name));
  currentPresenter('UserItem')!.once(UserItemPresenter.EVENT_ADD_ITEM_BEGIN, note);
  const seen = await playUntil(() => before);
  await passTime(1);
  return [seen, shown(spec, name)];
}

test('rubies that are bought for money are added when they arrive, in the shop and in the scene behind it', async () => {
  await during(game.create('ActionManager').run('DoShowInAppTabsShopWindow'));
  const shop = game.create('WindowManager').getCurrentWindow()!;
  const [button] = buttonsFor('hard_currency_offer_1', shop.node);
  for (const click of button!.need(Button).clicks) void click();
  const buy = await playUntil(() => document.querySelector<HTMLElement>('dialog button:last-of-type'));
  buy.click();
  expect(await arrival('resources', 'crystal')).toEqual([
    ['39', '39'],
    ['139', '139'],
  ]);
  await during(game.create('WindowManager').closeCurrentWindow());
});

test('a new level appears in the bar when it is celebrated', async () => {
  items.charge([items.create({ spec: 'resources', name: 'experience', amount: 80 })]);
  await passTime(1);
  expect([amountOf(items, 'level'), shown('resources', 'level')]).toEqual([4, ['3']]);
  await during(game.create('ActionManager').run('ShowLevelUpWindow'));
  expect(shown('resources', 'level')).toEqual(['4']);
  await during(game.create('WindowManager').closeCurrentWindow());
});

test('rewards for the board are added to the storage when they arrive there', async () => {
  await during(game.create('ActionManager').run('LoadMergeScene'));
  const { entityPool } = game.create('MetaGameManager').modules;
  entityPool.addEntity('coin-1');
  const before = entityPool.size;
  const present = { spec: 'entities', name: 'chest-1', amount: 1 } as const;
  const node = scenes.current.child('Canvas');
  void game.create('ActionManager').run('OpenEntityReward', { items: [present], node });
  const [flying, landed] = await arrival('entities', 'chest-1');
  expect([entityPool.size, flying, landed]).toEqual([before + 1, [String(before)], [String(before + 1)]]);
});
