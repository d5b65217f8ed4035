/** Knows the campaign that has brought the player. */
export interface UtmProvider {
  getUtm(): Promise<object | null>;
}

declare module '#core/di/Services' {
  interface Services {
    UtmProvider: UtmProvider;
  }
}

/** Where no campaign can be known. */
export class MockUtmProvider implements UtmProvider {
  constructor(private utm: object | null = {}) {}

  async getUtm(): Promise<object | null> {
    return this.utm;
  }

  setUtm(utm: object | null): void {
    this.utm = utm;
  }
}
