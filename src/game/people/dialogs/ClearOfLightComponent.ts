import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';

const GAP = 8;

/** Moves its node up or down, as little as possible, so that it does not cover any highlighted node. */
export class ClearOfLightComponent extends Component {
  #backdrop: BackdropController | null = null;
  #lit: Node[] = [];

  override onEnable(): void {
    this.#backdrop = scenes.current.findComponent(BackdropController);
    this.#lit = [...(this.#backdrop?.getHighlightedNodes() ?? [])];
    this.#backdrop?.node.on(BackdropController.EVENT_HIGHLIGHT, this.#add, this);
    this.#move();
  }

  override onDisable(): void {
    this.#backdrop?.node.off(BackdropController.EVENT_HIGHLIGHT, this.#add, this);
  }

  #add(node: Node): void {
    if (node === this.node) return;
    this.#lit.push(node);
    this.#move();
  }

  #move(): void {
    const own = this.node.worldBox();
    const screen = scenes.current.child('Canvas').worldBox();
    const boxes = this.#lit
      .filter(({ isValid, width }) => isValid && width > 0)
      .map((node) => node.worldBox())
      // The hint may cover larger nodes, such as windows.
      .filter(({ x, width, height }) => height < own.height && x < own.x + own.width && x + width > own.x);
    const isFree = (y: number) =>
      y >= screen.y &&
      y + own.height <= screen.y + screen.height &&
      boxes.every((box) => box.y + box.height <= y || y + own.height <= box.y);
    const [nearest] = [own.y, ...boxes.flatMap(({ y, height }) => [y + height + GAP, y - own.height - GAP])]
      .filter(isFree)
      .toSorted((a, b) => Math.abs(a - own.y) - Math.abs(b - own.y));
    if (nearest !== undefined) this.node.y += nearest - own.y;
  }
}
