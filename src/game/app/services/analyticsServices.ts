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

/** The services that report what happens in the game. */
export const analyticsServices = {
  AnalyticsService: one(({ AnalyticsProvider }) => new AnalyticsService(AnalyticsProvider)),
  AnalyticsProvider: one((services) => {
    const { AttributionTokens: tokens } = services;
    const own = new BufferAnalyticsProvider({
      // The events are written together with the progress: if the game is killed, both lose the last second, or neither
      // does.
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
      // These two services only count the players who start the game.
      new FilterAnalyticsProvider(new NativeFacebookAnalyticsProvider(), NO_EVENTS),
      new FilterAnalyticsProvider(new NativeFirebaseAnalyticsProvider(), NO_EVENTS),
    ]);
  }),
  AdjustSDK: one(() => new AdjustSDK()),
} satisfies ServiceTable;
