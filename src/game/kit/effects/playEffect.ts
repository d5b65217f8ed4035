import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { VFXComponent } from './VFXComponent';

/** Plays an effect at a place in a node. */
export function playEffect(prefab: Prefab, parent: Node, position: Vec2): void {
  const effect = instantiate(prefab);
  effect.position = position;
  parent.addChild(effect);
  effect.need(VFXComponent).run();
}
