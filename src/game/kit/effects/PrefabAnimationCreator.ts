import type { Animation } from '#board/animations/Animation';
import type { Entity } from '#board/entities/Entity';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { wait } from '#engine/runs/steps';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';

export interface PrefabAnimationRequest {
  parentNode: Node;
  /** The positions in the world. The effect is shown once at each of them. */
  position: Vec2 | readonly Vec2[];
  /** The item that the effect belongs to. */
  entity?: Entity;
  resourceData?: { amount: number; type: string };
}

export interface PrefabAnimationOptions {
  prefab: Prefab | string;
  /** The key of the animation in the effect's animation controller. */
  animationKey: string;
  /** The layer above the scene in which the effect is drawn. */
  effectNodeGroup?: string;
  /** Prepares the effect before it is visible. */
  configure?: (effect: Node, request: PrefabAnimationRequest) => void;
  /** The time for which the board waits, in seconds. The effect always plays to its end. */
  resolveDelay?: number;
  scaleFactor?: number;
}

/** Creates a prefab at a position, plays one of its animations, and destroys it. */
export class PrefabAnimationCreator {
  constructor(readonly options: PrefabAnimationOptions) {}

  create(request: PrefabAnimationRequest): Animation {
    const { resolveDelay = 0 } = this.options;
    const { parentNode, position } = request;
    return new ActionAnimation(parentNode, () => {
      for (const point of [position].flat()) this.#play(request, parentNode.toLocal(point));
      return resolveDelay > 0 ? wait(resolveDelay) : null;
    });
  }

  #play(request: PrefabAnimationRequest, position: Vec2): void {
    const { prefab, animationKey, effectNodeGroup, configure, scaleFactor = 1 } = this.options;
    const effect = instantiate(prefab);
    const controller = effect.findComponent(AnimationControllerComponent);
    if (!controller) return effect.destroy();
    effect.position = position;
    effect.scaleX *= scaleFactor;
    effect.scaleY *= scaleFactor;
    if (effectNodeGroup) effect.group = effectNodeGroup;
    configure?.(effect, request);
    request.parentNode.addChild(effect);
    void controller.run(animationKey).then(() => effect.destroy());
  }
}
