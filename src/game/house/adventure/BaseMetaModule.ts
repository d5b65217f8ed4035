import type { MetaWorld } from './MetaWorld';

/** A part of the adventure world that is started, updated and released together with it. */
export class BaseMetaModule {
  /** The id by which other modules find this one. */
  readonly id?: string;

  constructor(protected readonly meta: MetaWorld) {}

  async init(): Promise<void> {}

  destroy(): void {}
}
