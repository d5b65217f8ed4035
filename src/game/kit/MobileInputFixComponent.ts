import type { EditBox } from '#engine/controls/EditBox';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { platform } from '#engine/platform';
import { screen } from '#engine/screen';

/**
 * Moves a text field to the top of the screen while the player writes, because the phone's keyboard covers the lower
 * part.
 * @waiting for a text field low on the screen of the phone's app, where the keyboard covers it
 */
export class MobileInputFixComponent extends Component {
  editBox!: EditBox;
  /** The background of the field, if it is a sibling of the field in the tree. */
  background: Node | null = null;
  #lifted = 0;

  override onLoad(): void {
    this.editBox.began.push(() => this.#lift());
    this.editBox.ended.push(() => this.#shift(-this.#lifted));
  }

  #lift(): void {
    const { node } = this.editBox;
    if (!platform.native || platform.os === 'windows' || this.#lifted !== 0 || !node.parent) return;
    const top = node.parent.toLocal({ x: 0, y: screen.visible.height }).y;
    this.#shift(top - node.height * (1 - node.anchorY) - node.y);
  }

  #shift(way: number): void {
    this.#lifted += way;
    for (const node of [this.editBox.node, this.background]) if (node) node.y += way;
  }
}
