/** The addresses of pages about the game. A page without an address is not offered to the player. */
export interface Pages {
  readonly social?: string;
  readonly terms?: string;
  readonly policy?: string;
  /** Pages of the game in the store, where players review it. Only the first one that can be opened is used. */
  readonly store?: readonly string[];
}

declare module '#core/di/Services' {
  interface Services {
    Pages: Pages;
  }
}
