import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import type { AnimationData } from '../../systems/game-action/GameActionBuilder';
import { DecoratorAnimation } from '../animations/DecoratorAnimation';
import { unawaited } from '../animations/motion';
import { ActionAnimation } from '../animations/NodeAnimation';
import { SpitOutAnimation, type SpitOutOptions } from '../animations/SpitOutAnimation';
import type { EmitAnimationCreator } from '../builders/EmitAnimationBuilder';
import { nodeOf } from '../nodeOf';

export interface SpitOutRequest {
  entity: Entity;
  from: Vec2;
  to: Vec2;
  options?: SpitOutOptions;
}

export interface SpitOutFactoryOptions {
  /** The decorator of the item that is animated after the landing. */
  animationDecorator: string;
  animationKey: string;
  animationOptions?: SpitOutOptions;
}

/** Lets new items fly into their cells. They cannot be touched until they land. The board does not wait for them. */
export class SpitOutEntityAnimationFactory {
  readonly #options: SpitOutFactoryOptions;

  constructor(options: SpitOutFactoryOptions) {
    this.#options = options;
  }

  create({ entity, from, to, options }: SpitOutRequest): readonly AnimationData[] {
    const node = nodeOf(entity);
    if (!node) return [];
    const { animationDecorator, animationKey, animationOptions } = this.#options;
    // Hide the item, which would otherwise be visible in its cell before it flies there.
    node.active = false;
    const animation = new ChainAnimation([
      new FunctionAnimation(() => Object.assign(node, { active: true, opacity: 0, touchPaused: true })),
      new SpitOutAnimation(node, from, to, { ...animationOptions, ...options }),
      new FunctionAnimation(() => (node.touchPaused = false)),
      new DecoratorAnimation(node, animationDecorator, animationKey),
    ]);
    return [{ target: entity, animation: unawaited(animation) }];
  }
}

/** Lets a new item fly out of the cell of its emitter. */
export const spitOut =
  (factory: SpitOutEntityAnimationFactory): EmitAnimationCreator =>
  ({ newEntity, emitterCell, targetCell }) => {
    const [from, to] = [nodeOf(emitterCell)?.position, nodeOf(targetCell)?.position];
    return from && to ? factory.create({ entity: newEntity, from, to }) : [];
  };

/** Puts the new item into its cell, still invisible. */
export function hideIn(cell: Entity, item: Entity): Node | null {
  const [node, place] = [nodeOf(item), nodeOf(cell)];
  if (!node || !place) return null;
  return Object.assign(node, { opacity: 0, position: place.position });
}

/** Fades the new item in while the emitter in its cell fades out. */
export const swapInPlace =
  ({ duration = 0.25 } = {}): EmitAnimationCreator =>
  ({ newEntity, emitterEntity, targetCell }) => {
    const node = hideIn(targetCell, newEntity);
    if (!node) return [];
    const animation = new GroupAnimation([
      new ActionAnimation(nodeOf(emitterEntity), to(duration, { opacity: 0 })),
      new ActionAnimation(node, to(duration / 2, { opacity: 255 })),
    ]);
    return [{ target: emitterEntity, animation }];
  };
