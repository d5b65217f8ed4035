import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import type { AnimationGroups, GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import type { IEntityInfoProducer } from '../info/EntityInfoProducer';
import { EntityState, type EntityStateMetaModule } from '../modules/EntityStateMetaModule';

export interface GeneratorUpgradeOptions {
  readonly entityInfoProducer: IEntityInfoProducer;
  readonly entityState: EntityStateMetaModule;
  /** Runs "ShowGeneratorUpgradeWindow", and resolves when it has ended. */
  readonly show: (entityKey: string) => Promise<unknown>;
  /** Whether generators that the player has had before are presented, too. */
  readonly useOpened?: boolean;
  /** Whether generators that disappear after their last item are presented, too. */
  readonly useRemovable?: boolean;
  readonly minLevel?: number;
}

/**
 * Presents the generator of a state, if its level is high enough and the player has not had it yet.
 * @waiting for a board that celebrates new generators
 */
export class GeneratorUpgradeActionBuilder implements GameActionBuilder<{ readonly entity?: Entity | null }> {
  constructor(private readonly options: GeneratorUpgradeOptions) {}

  readonly build = (records: readonly { readonly entity?: Entity | null }[]): AnimationGroups => {
    const type = records.find(({ entity }) => entity)?.entity?.type;
    if (type === undefined || !this.#isWorthShowing(type)) return [];
    return [[{ animation: new FunctionAnimation(() => this.options.show(type)) }]];
  };

  #isWorthShowing(type: string): boolean {
    const { entityInfoProducer, entityState, useOpened, useRemovable, minLevel = 1 } = this.options;
    const generator = entityInfoProducer.getGeneratorInfo(type);
    if (!generator || generator.level < minLevel) return false;
    return (
      (useRemovable || !generator.isRemovable) &&
      (useOpened || !entityState.hasState(type, EntityState.Opened))
    );
  }
}
