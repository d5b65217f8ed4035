import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

/** Marks a part of a row that takes the free space. */
export class StretchComponent extends Component {}

const CHANGES = ['size', 'active-changed'];

/**
 * Divides the free space of a row among the parts that can be stretched. If the layout does not arrange its parts, they
 * all get the same height.
 */
export class LayoutStretchComponent extends Component {
  static override readonly requires = [Layout];

  override onEnable(): void {
    for (const event of [...CHANGES, 'child-removed']) this.node.on(event, this.#share, this);
    this.node.on('child-added', this.#follow, this);
    for (const child of this.node.children) this.#follow(child);
  }

  override onDisable(): void {
    for (const node of [this.node, ...this.node.children])
      for (const fn of [this.#share, this.#follow]) node.off(undefined, fn, this);
  }

  #follow(child: Node): void {
    for (const event of CHANGES) child.on(event, this.#share, this);
    this.#share();
  }

  #share(): void {
    const layout = this.node.need(Layout);
    const parts = this.node.children.filter(({ active }) => active);
    const isStretched = (part: Node) => part.getComponent(StretchComponent) !== null;
    const stretched = parts.filter(isStretched);
    const fixed = parts.filter((part) => !isStretched(part));
    const sum = (side: 'width' | 'height') => fixed.reduce((total, part) => total + part[side], 0);
    if (layout.type === 'horizontal') {
      const gaps = layout.paddingLeft + layout.paddingRight + layout.spacingX * (parts.length - 1);
      const free = Math.max(0, this.node.width - gaps - sum('width'));
      for (const part of stretched) part.width = free / stretched.length;
    } else if (layout.type === 'none') {
      const free = Math.max(0, this.node.height - layout.paddingTop - layout.paddingBottom - sum('height'));
      for (const part of stretched) part.height = free / stretched.length;
    }
    layout.updateLayout();
  }
}
