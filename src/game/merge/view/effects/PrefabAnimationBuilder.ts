import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { Grid } from '#board/entities/Grid';
import type { AnimationData, GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { nodeOf } from '#board/view/nodeOf';
import type { PrefabAnimationCreator } from '#game/kit/effects/PrefabAnimationCreator';

export interface AffectedItem {
  entity: Entity;
  cell: Cell;
  grid?: Grid;
}

/** Chooses the effect for an item; null for none. */
export type EffectChoice = (entity: Entity) => PrefabAnimationCreator | null;

/** Plays an effect over the cell of each item of a state. */
export class PrefabAnimationBuilder implements GameActionBuilder<AffectedItem> {
  constructor(private readonly choose: EffectChoice) {}

  build = (records: readonly AffectedItem[]): readonly AnimationData[][] => [
    records.flatMap(({ entity, cell }) => {
      const place = nodeOf(cell);
      // Add the effect to the layer of the items, where it can be above some of them and below others.
      const parentNode = nodeOf(entity)?.parent ?? place?.parent;
      const creator = this.choose(entity);
      if (!place || !parentNode || !creator) return [];
      const position = place.toWorld({ x: 0, y: 0 });
      return [{ target: entity, animation: creator.create({ entity, parentNode, position }) }];
    }),
  ];
}
