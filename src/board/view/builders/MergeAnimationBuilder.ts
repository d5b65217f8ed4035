import { easings } from '#engine/runs/easings';
import { par, to } from '#engine/runs/steps';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import type { MergeRecord } from '../../systems/merge-system/MergeSystem';
import { EntityTransformAnimation } from '../animations/EntityTransformAnimation';
import { unawaited } from '../animations/motion';
import { ActionAnimation } from '../animations/NodeAnimation';
import { nodeOf } from '../nodeOf';
import { spriteNodeOf } from '../viewOf';

const { backInOut, sineOut } = easings;

export interface MergeAnimationOptions {
  /** Seconds for items that have to move at least half their size. Nearer items take less. */
  duration?: number;
  minDuration?: number;
  async?: boolean;
}

/** Moves the two merged items into the cell of the new one, where they disappear. */
export class MergeAnimationBuilder implements GameActionBuilder<MergeRecord> {
  readonly #options: Required<MergeAnimationOptions>;

  constructor({ duration = 0.1, minDuration = 0.01, async = false }: MergeAnimationOptions = {}) {
    this.#options = { duration, minDuration, async };
  }

  build = (merges: readonly MergeRecord[]) => merges.map((merge) => this.#dive(merge));

  #dive({ cell, mergedEntities }: MergeRecord): readonly AnimationData[] {
    const position = nodeOf(cell)?.position;
    if (!position) return [];
    const items = mergedEntities.flatMap((target) => {
      const node = nodeOf(target);
      return node ? [{ target, node }] : [];
    });
    const { duration, minDuration, async } = this.#options;
    const ways = items.map(({ node: { x, y, width, height } }) => {
      const distance = Math.hypot(x - position.x, y - position.y);
      return Math.min(1, distance / (Math.max(width, height, 1) / 2));
    });
    const seconds = Math.max(minDuration, duration * Math.max(0, ...ways));
    const dive = par(to(seconds, { position }, sineOut), to(seconds, { scale: 0.5 }, backInOut));
    return items.map(({ target, node }) => {
      node.zIndex = -1;
      const begin = () => {
        // An item that is still moving would otherwise continue to its old goal.
        node.stopRuns();
        Object.assign(node, { active: true, touchPaused: true });
      };
      const animation = new ChainAnimation([
        new FunctionAnimation(begin),
        new ActionAnimation(node, dive),
        new FunctionAnimation(() => (node.active = false)),
      ]);
      return { target, animation: async ? unawaited(animation) : animation };
    });
  }
}

export interface MergeSpawnAnimationOptions {
  duration?: number;
  async?: boolean;
  scaleFrom?: number;
  scaleTo?: number;
  /** How far below its centre the item is held while it is stretched, as a part of its height. */
  anchorShift?: number;
}

/** Lets an item appear in its cell like jelly, after a merge or when its sale was undone. */
export class MergeSpawnAnimationBuilder implements GameActionBuilder<{ cell: Cell; entity: Entity }> {
  readonly #options: Required<MergeSpawnAnimationOptions>;

  constructor({
    duration = 0.1,
    async = false,
    scaleFrom = 0.8,
    scaleTo = 1,
    anchorShift = 0.25,
  }: MergeSpawnAnimationOptions = {}) {
    this.#options = { duration, async, scaleFrom, scaleTo, anchorShift };
  }

  build = (spots: readonly { cell: Cell; entity: Entity }[]) => spots.map((spot) => this.#pop(spot));

  #pop({ cell, entity }: { cell: Cell; entity: Entity }): readonly AnimationData[] {
    const [node, place, sprite] = [nodeOf(entity), nodeOf(cell), spriteNodeOf(entity)];
    if (!node || !place) return [];
    node.zIndex += 1;
    node.position = place.position;
    if (!sprite) return [];

    const { duration, async, scaleFrom, scaleTo, anchorShift } = this.#options;
    const rise = sprite.height * anchorShift;
    sprite.scale = scaleFrom;
    sprite.anchorY -= anchorShift;
    sprite.y -= rise;
    node.opacity = 0;
    const stand = () => {
      sprite.anchorY += anchorShift;
      sprite.y += rise;
    };
    const squash = { duration, bounceScale: scaleTo, delayFactor: 0.5 };
    const animation = new ChainAnimation([
      new GroupAnimation([
        new ActionAnimation(node, to(duration, { opacity: 255 })),
        new EntityTransformAnimation(sprite, squash),
      ]),
      new FunctionAnimation(stand),
    ]);
    return [{ target: entity, animation: async ? unawaited(animation) : animation }];
  }
}
