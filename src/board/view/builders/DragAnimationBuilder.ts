import { easings } from '#engine/runs/easings';
import type { Tag } from '#engine/runs/Run';
import { par, to } from '#engine/runs/steps';
import { ChainAnimation } from '../../animations/CompositeAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { DragData } from '../../systems/drag/DragHandler';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import { arrest } from '../animations/motion';
import { TweenAnimation } from '../animations/NodeAnimation';
import { nodeOf } from '../nodeOf';

const { sineOut } = easings;

/** Moves the dragged item with the finger, and stops its other movements. */
export class DragAnimationBuilder implements GameActionBuilder<DragData> {
  readonly #zIndexFactor: number;

  constructor({ zIndexFactor = 3 } = {}) {
    this.#zIndexFactor = zIndexFactor;
  }

  build = (drags: readonly DragData[]) => {
    for (const { entity, position } of drags) {
      const node = nodeOf(entity);
      if (!node || !position) continue;
      arrest(node);
      node.zIndex = entity.layer * this.#zIndexFactor;
      node.position = position;
    }
    return [];
  };
}

export interface DropMoveAnimationOptions {
  duration?: number;
  zIndexFactor?: number;
  defaultScale?: number;
  /**
   * The tags of the motions that are stopped. An empty list stops all motions; by default, only movements are stopped.
   */
  stopActions?: readonly Tag[];
}

/** Moves an item into the cell where it was dropped or had to make room, even if it is flying to another cell. */
export class DropMoveAnimationBuilder implements GameActionBuilder<{ cell: Cell; entity: Entity }> {
  constructor(private readonly options: DropMoveAnimationOptions = {}) {}

  build = (drops: readonly { cell: Cell; entity: Entity }[]) => [drops.flatMap((drop) => this.#settle(drop))];

  #settle({ cell, entity }: { cell: Cell; entity: Entity }): readonly AnimationData[] {
    const [node, place] = [nodeOf(entity), nodeOf(cell)];
    if (!node || !place) return [];
    const { duration = 0.1, zIndexFactor = 2, defaultScale: scale = 1, stopActions } = this.options;
    const lift = () => {
      arrest(node, stopActions);
      node.zIndex = entity.layer * zIndexFactor;
    };
    const { position } = place;
    const settle = par(to(duration, { position }, sineOut), to(duration, { scale }, sineOut));
    const animation = new ChainAnimation([
      new FunctionAnimation(lift),
      new TweenAnimation(node, settle),
      new FunctionAnimation(() => (node.zIndex = entity.layer)),
    ]);
    return [{ target: entity, animation }];
  }
}
