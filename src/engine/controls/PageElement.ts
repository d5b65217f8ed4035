import { Matrix } from 'pixi.js';
import { seenMatrix } from '../drawing/stage';
import { frames } from '../frames';
import { input } from '../input/input';
import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { screen } from '../screen';

/** An HTML element above the canvas with the position, size and opacity of its node. */
export abstract class PageElement<E extends HTMLElement> extends Component {
  #element: E | null = null;
  #leave: (() => void) | null = null;

  /** Called each time the component is enabled. */
  protected abstract createElement(): E;

  /** Null while the component is not enabled. */
  protected get element(): E | null {
    return this.#element;
  }

  override onEnable(): void {
    if (!input.canvas) return;
    this.#element = this.createElement();
    Object.assign(this.#element.style, {
      position: 'fixed',
      left: '0',
      top: '0',
      margin: '0',
      border: '0',
      padding: '0',
      transformOrigin: '0 0',
    });
    this.#place();
    input.canvas.after(this.#element);
    this.#leave = frames.beforeDrawing(() => this.#place());
  }

  override onDisable(): void {
    this.#leave?.();
    this.#element?.remove();
    this.#element = null;
  }

  #place(): void {
    const { width, height, anchorX, anchorY } = this.node;
    const canvas = input.canvas!.getBoundingClientRect();
    const pixels = canvas.width / screen.visible.width;
    // HTML counts y downwards from the upper left corner, nodes and screen count it upwards from the lower left.
    const { a, b, c, d, tx, ty } = new Matrix(1, 0, 0, -1, -anchorX * width, (1 - anchorY) * height)
      .prepend(seenMatrix(this.node))
      .prepend(new Matrix(pixels, 0, 0, -pixels, canvas.left, canvas.bottom));
    Object.assign(this.#element!.style, {
      width: `${width}px`,
      height: `${height}px`,
      opacity: String(seenOpacity(this.node)),
      transform: `matrix(${[a, b, c, d, tx, ty].join()})`,
    });
  }
}

function seenOpacity(node: Node): number {
  let opacity = 1;
  for (let at: Node | null = node; at; at = at.parent) opacity *= at.opacity / 255;
  return opacity;
}
