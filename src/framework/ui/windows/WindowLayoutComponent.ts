import { deepMerge } from '#core/data/deepMerge';
import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { Configured } from '#engine/scenes/ComponentPrefab';
import type { ControlComponent } from '../controls/ControlComponent';
import type { WindowComponent } from './WindowComponent';

type ContentOf<T extends WindowLayoutComponent> = object & Parameters<T['setContent']>[0];

/** A part of a window or of another layout. It is on the root of its prefab. */
export class WindowLayoutComponent<Options extends object = object> extends Component {
  /** The node for the layout of another slot. */
  subLayout: Node | null = null;
  /** Set before `initialize` is called. */
  window!: WindowComponent;
  protected options: Partial<Options> = {};

  /** Later options override earlier ones. */
  initialize(options: Partial<Options> = {}): void {
    this.options = deepMerge(this.options, options) as Partial<Options>;
  }

  /** Sets content that is only known when the window opens. */
  setContent(_content: object): void {
    throw new Error('Method not implemented');
  }

  /** Last in its parent, unless an index is given. */
  protected instantiateLayout<T extends WindowLayoutComponent>(
    parent: Node,
    options: Configured<T>,
    content?: ContentOf<T>,
    index?: number,
  ): T {
    const layout = options.prefab.create();
    parent.addChild(layout.node, index);
    layout.window = this.window;
    layout.initialize(options);
    if (content) layout.setContent(content);
    parent.getComponent(Layout)?.updateLayout();
    return layout;
  }

  /** The new layout takes the place of the old node. */
  protected replaceLayout<T extends WindowLayoutComponent>(
    old: Node,
    options: Configured<T>,
    content?: ContentOf<T>,
  ): T {
    const { parent, siblingIndex } = old;
    if (!parent) throw new Error(`Nothing to replace: ${old.name}`);
    old.destroy();
    return this.instantiateLayout(parent, options, content, siblingIndex);
  }

  protected clearRoot(node: Node): void {
    node.destroyChildren();
    node.getComponent(Layout)?.updateLayout();
  }

  /** Enlarges the holder if the control is larger. */
  protected instantiateControl<T extends ControlComponent>(holder: Node, options: Configured<T>): T {
    const control = options.prefab.create();
    control.initialize(options);
    for (const [event, windowEvent] of Object.entries(options.events ?? {}))
      control.events.on(event, (...args: unknown[]) => this.window.events.emitToAll(windowEvent, ...args));
    const { node } = control;
    holder.setSize(Math.max(holder.width, node.width), Math.max(holder.height, node.height));
    holder.addChild(node);
    return control;
  }
}
