import type { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { SpriteFrameComponent } from '#game/kit/SpriteFrameComponent';
import { VisibilityComponent } from '#game/kit/visibility/VisibilityComponent';

/** The look of an object from this state up to the state of the next entry. */
export interface ObjectState {
  readonly state: number;
  readonly visibility: boolean;
  readonly spriteVisibility: boolean;
  /**
   * Which picture of the sprite's sheet is shown: the one with the number of the state, or that of `spriteNumber`. The
   * default is the first one.
   */
  readonly spriteByState?: boolean;
  readonly spriteByNumber?: boolean;
  readonly spriteNumber?: number;
  readonly animations?: readonly {
    readonly node: Node;
    readonly visible: boolean;
    readonly controller: AnimationControllerComponent;
    /** Without a key, the animation stops. */
    readonly key?: string;
  }[];
  readonly nodes?: readonly { readonly node: Node; readonly visible: boolean }[];
}

/**
 * Gives the parent node the look for a state.
 * @waiting for a thing of the map that changes more than its picture
 */
export class BaseObjectStateComponent extends Component {
  state: readonly ObjectState[] = [];

  /** Resolves when the object has appeared or disappeared. */
  async setState(value: number, animate = true): Promise<void> {
    const look = this.state.toSorted((a, b) => a.state - b.state).findLast(({ state }) => state <= value);
    const object = this.node.parent;
    if (!look || !object) return;
    const visibility = object.getComponent(VisibilityComponent) ?? object.addComponent(VisibilityComponent);
    const changed = visibility.setVisibility(look.visibility, animate);
    const sprite = object.getComponent(Sprite);
    if (sprite) sprite.enabled = look.spriteVisibility;
    if (look.spriteVisibility) {
      const sheet = object.getComponent(SpriteFrameComponent) ?? object.addComponent(SpriteFrameComponent);
      sheet.setSpriteFrame(numberOf(look, value));
    }
    for (const { node, visible, controller, key } of look.animations ?? []) {
      node.active = visible;
      if (key) void controller.run(key);
      else controller.stop();
    }
    for (const { node, visible } of look.nodes ?? []) node.active = visible;
    await changed;
  }
}

function numberOf({ spriteByState, spriteByNumber, spriteNumber = 1 }: ObjectState, value: number): number {
  if (spriteByState) return value;
  return spriteByNumber ? spriteNumber : 1;
}
