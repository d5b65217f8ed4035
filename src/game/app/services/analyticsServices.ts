import type { ServiceTable } from '#core/di/DI';
import { one } from '#core/di/plain';
import { RawStorageAdapter } from '#framework/storage/StorageAdapter';
import { AD_REVENUE, AdjustEventMappingConfig, REVENUE } from '#game/analytics/attributionEvents';
import { AdjustSDK } from '#platform/analytics/AdjustSDK';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { BufferAnalyticsProvider } from '#platform/analytics/BufferAnalyticsProvider';
import { BundleAnalyticsProvider } from '#platform/analytics/BundleAnalyticsProvider';
import {
  NativeAdjustAnalyticsProvider,
  NativeFacebookAnalyticsProvider,
  NativeFirebaseAnalyticsProvider,
} from '#platform/analytics/nativeProviders';
import {
  CompositeAnalyticsProvider,
  EventMapperAnalyticsProvider,
  FilterAnalyticsProvider,
} from '#platform/analytics/providers';
import { ServerAnalyticsConnect } from '#platform/analytics/ServerAnalyticsConnect';

const NO_EVENTS = { include: [] };

/** Who is told what happens in the game. */
export const analyticsServices = {
  AnalyticsService: one(({ AnalyticsProvider }) => new AnalyticsService(AnalyticsProvider)),
  AnalyticsProvider: one((services) => {
    const { AttributionTokens: tokens } = services;
    const own = new BufferAnalyticsProvider({
      // Written together with the progress: a killed game loses the last second of both, or nothing.
      storage: new RawStorageAdapter({ storage: services.Storage, root: 'analytics', prefix: 'buffer' }),
      provider: new BundleAnalyticsProvider({
        connect: new ServerAnalyticsConnect({
          ...services.ServerAnalyticsConnectSettings,
          httpClient: services.HttpClient,
        }),
      }),
    });
    const attribution = new NativeAdjustAnalyticsProvider({
      adjustSdk: services.AdjustSDK,
      revenueEvents: tokens[REVENUE] ? [tokens[REVENUE]] : [],
      adRevenueEvents: [AD_REVENUE],
    });
    return new CompositeAnalyticsProvider([
      own,
      new EventMapperAnalyticsProvider(
        new EventMapperAnalyticsProvider(attribution, { ...tokens, [AD_REVENUE]: AD_REVENUE }),
        AdjustEventMappingConfig,
      ),
      // They only count who starts the game.
      new FilterAnalyticsProvider(new NativeFacebookAnalyticsProvider(), NO_EVENTS),
      new FilterAnalyticsProvider(new NativeFirebaseAnalyticsProvider(), NO_EVENTS),
    ]);
  }),
  AdjustSDK: one(() => new AdjustSDK()),
} satisfies ServiceTable;
