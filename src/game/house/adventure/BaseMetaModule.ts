import type { MetaWorld } from './MetaWorld';

/** A part of the adventure world, with a life of its own. */
export class BaseMetaModule {
  /** Other modules find it by this id. */
  readonly id?: string;

  constructor(protected readonly meta: MetaWorld) {}

  async init(): Promise<void> {}

  destroy(): void {}
}
