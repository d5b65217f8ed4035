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
  /** In the world: one copy of the effect for each point. */
  position: Vec2 | readonly Vec2[];
  /** What the effect is about. */
  entity?: Entity;
  resourceData?: { amount: number; type: string };
}

export interface PrefabAnimationOptions {
  prefab: Prefab | string;
  /** What its animation controller plays. */
  animationKey: string;
  /** The layer above the scene that it is drawn in. */
  effectNodeGroup?: string;
  /** Fits the copy to the request before it is seen. */
  configure?: (effect: Node, request: PrefabAnimationRequest) => void;
  /** Seconds for which the board waits; the effect plays to its end in any case. */
  resolveDelay?: number;
  scaleFactor?: number;
}

/** Places a prefab, plays one of its animations, and destroys it. */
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
