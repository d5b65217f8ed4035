import { heard } from '#core/events/heard';
import { AdService } from '#platform/ads/AdService';
import { type Payment, PaymentService, type StoreGoods } from '#platform/payments/PaymentService';
import type { AdRevenue } from '#system/plugins';
import type { ListenedEvent } from './AnalyticsPresenter';
import type { GameRecord } from './GameRecord';

/** Reports purchases for money. */
export const purchaseStatistics = ({ events }: Pick<PaymentService, 'events'>): ListenedEvent => ({
  event: heard(events, PaymentService.EVENT_PURCHASE_COMPLETE),
  records: ({ key: name, price, currency }: StoreGoods, { transactionId: transaction_id }: Payment) => [
    { event: 'payment_real', data: { name, price, currency, transaction_id } },
  ],
});

/** Reports the advertisements that the player sees, and their revenue. */
export function adStatistics(
  name: 'reward' | 'inter',
  { events }: Pick<AdService, 'events'>,
): readonly ListenedEvent[] {
  const record = (type: string, more = {}): GameRecord => ({
    event: 'ad_event',
    data: { name, type, ...more },
  });
  return [
    {
      event: heard(events, AdService.EVENT_AD_START_WATCH),
      screen: 'sourced',
      records: () => [record('try_show')],
    },
    {
      event: heard(events, AdService.EVENT_AD_WATCHED),
      screen: 'sourced',
      records(shown?: AdRevenue) {
        if (!shown) return [record('watch')];
        const { amount: revenue, currency, provider } = shown;
        return [record('watch'), record('ilrd', { revenue, currency, provider })];
      },
    },
  ];
}
