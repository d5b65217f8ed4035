import { EventEmitter, type EventsOf } from '#core/events/EventEmitter';
import { later } from '#core/time/later';
import { nothingDone } from '#framework/shop/purchaseActions';
import type { AdRevenue } from '#system/plugins';

/** Milliseconds until the next attempt to load. */
const RETRY = 30_000;

/** Milliseconds for which the rest of the game waits at most. Nobody can be sure that the network tells of the end. */
export const LONGEST_AD = 45_000;

export interface AdServiceOptions {
  readonly init: () => Promise<void>;
  readonly load: () => Promise<void>;
  /** Resolves when the advertisement has been watched to its end. */
  readonly show: () => Promise<AdRevenue | void>;
  /** Whether one may come now. It is asked before loading, and again before showing. */
  readonly isAllowed?: () => boolean;
  /** Called when an advertisement begins. Returns what is to be called when it is over. */
  readonly makeQuiet?: () => () => void;
}

/** Keeps an advertisement of one kind ready, and shows it. */
export class AdService {
  static readonly EVENT_AD_LOADED = 'adLoaded';
  static readonly EVENT_AD_START_WATCH = 'adStartWatch';
  /** Announced with what the network pays for it, if it says so. */
  static readonly EVENT_AD_WATCHED = 'adWatched';
  static readonly EVENT_AD_FAIL_WATCH = 'adFailWatch';
  static readonly EVENT_NO_ADS = 'noAds';

  readonly events = new EventEmitter<EventsOf<typeof AdService>>();
  readonly #options: AdServiceOptions;
  #isAvailable = false;
  #hasAd = false;

  constructor(options: AdServiceOptions) {
    this.#options = options;
  }

  /** Whether there are advertisements at all. */
  isAvailable(): boolean {
    return this.#isAvailable;
  }

  /** Whether one is loaded. */
  hasAd(): boolean {
    return this.#hasAd;
  }

  async init(): Promise<void> {
    await this.#options.init();
    this.#isAvailable = true;
    void this.#load();
  }

  /** Rejects unless the player has watched it to its end. */
  async showAd(): Promise<void> {
    const { show, isAllowed = () => true, makeQuiet } = this.#options;
    if (!this.#hasAd || !isAllowed()) {
      this.events.announce(AdService.EVENT_NO_ADS);
      return nothingDone();
    }
    this.#hasAd = false;
    this.events.announce(AdService.EVENT_AD_START_WATCH);
    const makeLoud = makeQuiet?.();
    let isOver = false;
    const end = () => {
      if (isOver) return;
      isOver = true;
      makeLoud?.();
      void this.#load();
    };
    const cancel = later(end, LONGEST_AD);
    try {
      this.events.announce(AdService.EVENT_AD_WATCHED, await show());
    } catch (reason) {
      this.events.announce(AdService.EVENT_AD_FAIL_WATCH);
      throw reason;
    } finally {
      cancel();
      end();
    }
  }

  async #load(): Promise<void> {
    const { load, isAllowed = () => true } = this.#options;
    try {
      if (!isAllowed()) await nothingDone();
      await load();
      this.#hasAd = true;
      this.events.announce(AdService.EVENT_AD_LOADED);
    } catch {
      // There is none at the moment, which is no error.
      later(() => void this.#load(), RETRY);
    }
  }
}
