import type { EmitRecord, EmitTrigger } from '../../systems/emit-system/EmitData';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';

export type EmitAnimationCreator = (record: EmitRecord) => readonly AnimationData[];

/** Shows how new items come onto the board. The animation depends on the trigger of the emit. */
export class EmitAnimationBuilder implements GameActionBuilder<EmitRecord> {
  readonly #creators: Readonly<Partial<Record<EmitTrigger, EmitAnimationCreator>>>;

  constructor({ creators }: { creators: Readonly<Partial<Record<EmitTrigger, EmitAnimationCreator>>> }) {
    this.#creators = creators;
  }

  build = (records: readonly EmitRecord[]) =>
    records.flatMap((record) => {
      const create = this.#creators[record.trigger];
      return create ? [create(record)] : [];
    });
}
