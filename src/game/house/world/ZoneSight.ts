import type { Camera } from '#engine/drawing/Camera';
import { frames } from '#engine/frames';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';

/** How far trees and walls reach above the upper edge of their zone. */
const TALLEST = 800;

/** Does not draw the zones outside of the screen. They stay active, so that their animations continue. */
export class ZoneSight extends Component {
  camera: Camera | null = null;
  #end: (() => void) | null = null;

  override onEnable(): void {
    this.#end = frames.beforeDrawing(() => this.#look());
  }

  override onDisable(): void {
    this.#end?.();
  }

  #look(): void {
    if (!this.camera) return;
    const { x, y } = this.camera.node.placeIn(this.node);
    const { width, height } = screen.visible;
    const [wide, high] = [width / 2 / this.camera.zoomRatio, height / 2 / this.camera.zoomRatio];
    const isSeen = (zone: Node): boolean =>
      Math.abs(zone.x - x) < zone.width / 2 + wide &&
      zone.y - y < zone.height / 2 + high &&
      y - zone.y < zone.height / 2 + high + TALLEST;
    // Marks and people have no size of their own.
    for (const node of this.node.children) node.view.renderable = node.width === 0 || isSeen(node);
  }
}
