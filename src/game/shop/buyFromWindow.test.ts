import { expect, test, vi } from 'vitest';
import { child, testRoot } from '#engine/testing/world';
import { openShop } from '#game/testing/openShop';
import { buyFromWindow, type SellingWindow } from './buyFromWindow';
import { moneyProducts } from './offers/products';
import { giveGoods } from './offers/purchases';

test('while a store does not answer for some rubies, the counter shows as many rubies of another pack', async () => {
  const { game, items, offers } = await openShop();
  game.canPay = true;
  const hold = vi.fn();
  const window = { items, flyingRewards: { hold } } as unknown as SellingWindow;
  const [rubies] = offers.getOffers('crystal');
  void buyFromWindow(rubies!, child(testRoot(), 'card'), () => new Promise(() => {}), window);
  const held = ['special_energy_offer_1', 'hard_currency_offer_1'].map((key) => {
    giveGoods(
      moneyProducts.find((product) => product.key === key)!,
      items,
    );
    return hold.mock.calls.length;
  });
  expect(held).toEqual([0, 1]);
});
