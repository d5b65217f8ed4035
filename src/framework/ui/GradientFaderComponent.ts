import { ScrollView } from '#engine/controls/ScrollView';
import type { MaterialInstance } from '#engine/drawing/Material';
import { materials } from '#engine/drawing/materials';
import { frames } from '#engine/frames';
import { Component } from '#engine/nodes/Component';

/** The height over which the material fades. */
const FADE = 40;

/**
 * Lets a long list fade out towards the upper and lower edge of its view. An edge where the list ends stays clear. One
 * filter is enough for the whole view, however long the list is.
 */
export class GradientFaderComponent extends Component {
  #endDrawing: (() => void) | null = null;

  override onEnable(): void {
    const material = materials.fader.instantiate(this.node);
    this.node.view.filters = [material.filter];
    // The view moves and grows while its window opens.
    this.#endDrawing = frames.beforeDrawing(() => this.#limit(material));
  }

  override onDisable(): void {
    this.#endDrawing?.();
    this.node.view.filters = [];
  }

  #limit(material: MaterialInstance): void {
    const { node } = this;
    const list = node.getComponent(ScrollView);
    const above = list?.offset.y ?? FADE;
    const below = list ? list.maxOffset.y - above : FADE;
    const bottom = -node.anchorY * node.height;
    const clear = (hidden: number) => Math.max(0, FADE - hidden);
    material.set('limits', {
      x: node.toWorld({ x: 0, y: bottom - clear(below) }).y,
      y: node.toWorld({ x: 0, y: bottom + node.height + clear(above) }).y,
    });
  }
}
