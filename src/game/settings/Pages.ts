/** Addresses of pages about the game. What has none is not offered. */
export interface Pages {
  readonly social?: string;
  readonly terms?: string;
  readonly policy?: string;
  /** Pages of the game in the store, where players review it. The first that opens is enough. */
  readonly store?: readonly string[];
}

declare module '#core/di/Services' {
  interface Services {
    Pages: Pages;
  }
}
