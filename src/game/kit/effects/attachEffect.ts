import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { VFXComponent } from './VFXComponent';

export interface EffectPlace {
  /**
   * The parent of the effect. The default is the target. With another parent, the effect stays when the target is
   * destroyed.
   */
  readonly parent?: Node;
  /** Whether it is drawn behind the other children of its parent. The default is the setting of the effect. */
  readonly backLayout?: boolean;
}

/** Adds an effect at the position of a node. Does nothing if one of them is missing. The caller starts the effect. */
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
