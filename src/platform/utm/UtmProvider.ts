/** Knows the campaign through which the player has found the game. */
export interface UtmProvider {
  getUtm(): Promise<object | null>;
}

declare module '#core/di/Services' {
  interface Services {
    UtmProvider: UtmProvider;
  }
}

/** For platforms without campaigns. */
export class MockUtmProvider implements UtmProvider {
  constructor(private utm: object | null = {}) {}

  async getUtm(): Promise<object | null> {
    return this.utm;
  }

  setUtm(utm: object | null): void {
    this.utm = utm;
  }
}
