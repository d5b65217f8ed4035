import { expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { EventEmitter } from '#core/events/EventEmitter';
import { ValueGetter } from '#core/getters/ValueGetter';
import { Label } from '#engine/drawing/Label';
import { child, testRoot } from '#engine/testing/world';
import { Offer } from '#framework/offers/Offer';
import type { GameOffer } from '../offers/createOfferFactory';
import { UpdatableOffersMetaModule } from '../offers/UpdatableOffersMetaModule';
import { OfferTagComponent } from './OfferTagComponent';
import { OfferTagPresenter } from './OfferTagPresenter';
import { offerTagStrategies } from './offerTagStrategies';

const onSale = (entityKey: string, price: number): GameOffer =>
  new Offer({
    type: 'purchase',
    payload: {
      product: {
        key: entityKey,
        type: 'flashSale' as const,
        title: '',
        description: '',
        currency: 'crystal',
        price,
        payload: { items: [], entityKey },
      },
      timer: null,
    },
  });

function open(canBuy = true) {
  const offers = [onSale('palm-box-3', 40)];
  const events = new EventEmitter();
  const offersGetter = new ValueGetter({ events, getOffers: () => offers });
  const presenter = new OfferTagPresenter({
    offersGetter,
    canBuy: () => canBuy,
    windowManager: new EventEmitter(),
    strategies: offerTagStrategies,
  });
  Inject.setRegistry(new DIInjectRegistry(new DI({ OfferTagPresenter: one(() => presenter) })));
  const node = child(testRoot(), 'tag');
  const priceLabel = node.addComponent(Label);
  const tag = node.addComponent(OfferTagComponent, { key: 'palm-box-2', priceLabel });
  return { offers, offersGetter, events, presenter, node, tag, priceLabel };
}

test('a tag shows the price of its item while this is on sale', async () => {
  const { offers, events, presenter, node, tag, priceLabel } = open();
  await presenter.init();
  expect(node.active).toBe(false);
  tag.key = 'palm-box-3';
  expect([node.active, priceLabel.string, tag.offerData.offer]).toEqual([true, '40', offers[0]]);
  offers.pop();
  events.announce(UpdatableOffersMetaModule.EVENT_OFFER_AMOUNT_CHANGED, 'flashSale');
  expect([node.active, tag.offerData.offer]).toEqual([false, null]);
});

test('players who cannot buy goods yet see no tags, and the offers are not requested for them', async () => {
  const { presenter, node, tag, offersGetter } = open(false);
  const look = vi.spyOn(offersGetter.get(), 'getOffers');
  await presenter.init();
  tag.key = 'palm-box-3';
  expect([node.active, look.mock.calls]).toEqual([false, []]);
});
