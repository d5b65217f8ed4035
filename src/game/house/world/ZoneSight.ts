import type { Camera } from '#engine/drawing/Camera';
import { frames } from '#engine/frames';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';

/** The height of trees and walls above the upper edge of their zone. */
const TALLEST = 800;

/** Skips the drawing of zones outside of the screen. They stay active, so that their animations continue. */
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
    // The nodes of marks and people have no size, so they are always drawn.
    for (const node of this.node.children) node.view.renderable = node.width === 0 || isSeen(node);
  }
}
