import { EventEmitter, type EventsOf } from '#core/events/EventEmitter';
import { later } from '#core/time/later';
import { now } from '#core/time/now';
import { nothingDone } from '#framework/shop/purchaseActions';
import type { AdRevenue } from '#system/plugins';

/** Seconds after which the game continues in any case. Some networks do not always report the end. */
const LONGEST_AD = 45;

/**
 * Seconds in which a touch does not mean that the player is back: it may be a second tap on the button for the
 * advertisement.
 */
const SHORTEST_AD = 2;

/** Seconds that the network has to report the end after the player is back. */
const LATEST_END = 1;

export interface AdServiceOptions {
  readonly init: () => Promise<void>;
  readonly load: () => Promise<void>;
  /** Resolves when the advertisement has been watched to its end. */
  readonly show: () => Promise<AdRevenue | void>;
  /** Whether an advertisement may be shown now. It is asked before loading, and again before showing. */
  readonly isAllowed?: () => boolean;
  /** Turns the sound off when an advertisement begins. Returns a function that turns it on again. */
  readonly makeQuiet?: () => () => void;
  /** Calls the listener when the player is in the game again. Returns a function that unsubscribes. */
  readonly onReturn?: (listener: () => void) => () => void;
  /** Seconds to wait before each attempt to load. The last entry is used for all further attempts. */
  readonly timeoutLoadAd?: number | readonly number[];
  /** Whether the first attempt after an advertisement waits, too. */
  readonly hasTimeoutFirstLoad?: boolean;
  /** Seconds for which a loaded advertisement can be shown. */
  readonly timeoutExpireAd?: number;
  /** Seconds between the beginnings of two advertisements. */
  readonly timeout?: number;
  /** When the last advertisement of an earlier run began, in seconds since the epoch. */
  readonly lastShowAt?: number;
  /** How many advertisements may be shown. */
  readonly showCount?: number;
}

/**
 * Whether an advertisement has earned money.
 * @waiting for statistics that leave out the others
 */
export const hasEarned = ({ amount, currency }: AdRevenue): boolean => amount > 0 && currency !== '';

/** Keeps an advertisement of one kind ready, and shows it. */
export class AdService {
  static readonly EVENT_AD_START_LOAD = 'adStartLoaded';
  /** Announced with `timeoutLoadAd`, the seconds for which the attempt has waited. */
  static readonly EVENT_AD_LOADED = 'adLoaded';
  static readonly EVENT_AD_EXPIRED = 'adExpired';
  static readonly EVENT_AD_START_WATCH = 'adStartWatch';
  /** Announced with the revenue, if the network reports it. */
  static readonly EVENT_AD_WATCHED = 'adWatched';
  static readonly EVENT_AD_FAIL_WATCH = 'adFailWatch';
  /** Announced when the game continues, even if the network has not reported the end. */
  static readonly EVENT_AD_STOP_WATCH = 'adStopWatch';
  static readonly EVENT_NO_ADS = 'noAds';

  readonly events = new EventEmitter<EventsOf<typeof AdService>>();
  readonly #options: AdServiceOptions;
  #isAvailable = false;
  #hasAd = false;
  /** Attempts to load since the last advertisement. */
  #loadCount = 0;
  #showCount: number;
  #lastShowAt: number;
  /** Cancels the next attempt to load, or the expiry of a loaded advertisement. */
  #cancelWait = () => {};
  #stopWatch = () => {};

  constructor(options: AdServiceOptions) {
    this.#options = options;
    this.#showCount = options.showCount ?? Infinity;
    this.#lastShowAt = (options.lastShowAt ?? -Infinity) * 1000;
  }

  /** Whether the network is ready. */
  isAvailable(): boolean {
    return this.#isAvailable;
  }

  /** Whether an advertisement is loaded. */
  hasAd(): boolean {
    return this.#hasAd;
  }

  /** How many advertisements may still be shown. */
  getShowCount(): number {
    return this.#showCount;
  }

  async init(): Promise<void> {
    await this.#options.init();
    this.#isAvailable = true;
    this.#load(0);
  }

  /**
   * Resolves with the revenue, if the network reports it. Rejects unless the player has watched the advertisement to its
   * end.
   */
  async showAd(): Promise<AdRevenue | void> {
    if (!this.#hasAd || !this.#isAllowed()) {
      this.events.announce(AdService.EVENT_NO_ADS);
      return nothingDone();
    }
    this.#drop();
    this.#showCount--;
    this.#lastShowAt = now();
    this.events.announce(AdService.EVENT_AD_START_WATCH);
    const stop = (this.#stopWatch = this.#startWatch());
    try {
      const revenue = await this.#options.show();
      this.events.announce(AdService.EVENT_AD_WATCHED, revenue);
      return revenue;
    } catch (reason) {
      this.events.announce(AdService.EVENT_AD_FAIL_WATCH);
      throw reason;
    } finally {
      stop();
    }
  }

  /** Lets the game continue. `showAd` still resolves if the network reports the end later. */
  hideAd(): void {
    this.#stopWatch();
  }

  /** Returns a function that lets the game continue. If nobody calls it, it is called after a time limit. */
  #startWatch(): () => void {
    const { makeQuiet, onReturn } = this.#options;
    const makeLoud = makeQuiet?.();
    let isOver = false;
    const stop = () => {
      if (isOver) return;
      isOver = true;
      cancel();
      stopListening?.();
      makeLoud?.();
      this.events.announce(AdService.EVENT_AD_STOP_WATCH);
      this.#load();
    };
    let cancel = later(stop, LONGEST_AD * 1000);
    const stopListening = onReturn?.(() => {
      if (now() - this.#lastShowAt < SHORTEST_AD * 1000) return;
      cancel();
      cancel = later(stop, LATEST_END * 1000);
    });
    return stop;
  }

  #isAllowed(): boolean {
    const { isAllowed = () => true, timeout = 0 } = this.#options;
    const isRested = timeout === 0 || now() - this.#lastShowAt > timeout * 1000;
    return this.#showCount > 0 && isRested && isAllowed();
  }

  #drop(): void {
    this.#hasAd = false;
    this.#loadCount = 0;
    this.#cancelWait();
  }

  get #timeoutLoadAd(): number {
    const { timeoutLoadAd = 30, hasTimeoutFirstLoad = false } = this.#options;
    const index = hasTimeoutFirstLoad ? this.#loadCount : this.#loadCount - 1;
    const timeouts = [timeoutLoadAd].flat();
    return index < 0 ? 0 : (timeouts[index] ?? timeouts.at(-1) ?? 0);
  }

  #load(timeoutLoadAd = this.#timeoutLoadAd): void {
    this.#loadCount++;
    this.#cancelWait();
    if (timeoutLoadAd === 0) void this.#tryToLoad(0);
    else this.#cancelWait = later(() => void this.#tryToLoad(timeoutLoadAd), timeoutLoadAd * 1000);
  }

  async #tryToLoad(timeoutLoadAd: number): Promise<void> {
    const { load, timeoutExpireAd } = this.#options;
    this.events.announce(AdService.EVENT_AD_START_LOAD);
    try {
      if (!this.#isAllowed()) await nothingDone();
      await load();
    } catch {
      // No advertisement is available at the moment, which is not an error.
      return this.#load();
    }
    this.#hasAd = true;
    this.events.announce(AdService.EVENT_AD_LOADED, { timeoutLoadAd });
    if (timeoutExpireAd) this.#cancelWait = later(() => this.#expire(), timeoutExpireAd * 1000);
  }

  #expire(): void {
    this.#drop();
    this.events.announce(AdService.EVENT_AD_EXPIRED);
    this.#load();
  }
}
