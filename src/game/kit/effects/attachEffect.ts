import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { VFXComponent } from './VFXComponent';

export interface EffectPlace {
  /** Holds the effect, which then stays when the target goes. The target itself if not given. */
  readonly parent?: Node;
  /** Whether it is drawn behind the other children of its parent. The effect decides if not given. */
  readonly backLayout?: boolean;
}

/** Adds an effect at the place of a node, if there are both. The caller starts it. */
export function attachEffect(
  target: Node | undefined,
  prefab: Prefab | undefined,
  { parent = target, backLayout }: EffectPlace = {},
): VFXComponent | undefined {
  if (!target || !parent || !prefab) return undefined;
  const node = instantiate(prefab);
  const effect = node.findComponent(VFXComponent);
  if (!effect) return undefined;
  const frame = effect.spriteFromParent && target.findComponent(Sprite)?.frame;
  if (frame) effect.setSpriteFrame(frame);
  node.position = target.placeIn(parent);
  parent.addChild(node, (backLayout ?? effect.backLayout) ? 0 : undefined);
  return effect;
}
