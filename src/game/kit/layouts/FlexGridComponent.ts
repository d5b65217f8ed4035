import type { LayoutRules } from '#engine/layout/arrange';
import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';
import { Node } from '#engine/nodes/Node';

/** Arranges added nodes in lines. Unlike in a plain grid, a short last line is centred. */
export class FlexGridComponent extends Component {
  static override readonly requires = [Layout];
  /** Whether its lines are rows, one below the other, or columns side by side. */
  fillMode: 'rows' | 'columns' = 'rows';
  perLine = 3;
  /** Paddings, gaps and directions, which apply to the grid and to each of its lines. */
  rules: Partial<Omit<LayoutRules, 'type' | 'resizeMode'>> = {};
  #line: Node | null = null;

  override onLoad(): void {
    this.#arrange(this.node.need(Layout), this.fillMode === 'rows' ? 'vertical' : 'horizontal');
    for (const child of this.node.children) this.#place(child);
    this.node.on('child-added', this.#place, this);
  }

  #place(child: Node): void {
    if (child === this.#line) return;
    if (!this.#line || this.#line.children.length >= this.perLine) {
      this.#line = new Node('line');
      const type = this.fillMode === 'rows' ? 'horizontal' : 'vertical';
      this.#arrange(this.#line.addComponent(Layout), type);
      this.node.addChild(this.#line);
    }
    this.#line.addChild(child);
  }

  #arrange(layout: Layout, type: 'horizontal' | 'vertical'): void {
    Object.assign(layout, this.rules, { type, resizeMode: 'container' });
  }
}
