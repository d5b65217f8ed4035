import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import type { Arranger, Drawing } from '../nodes/NodeShape';
import { watchFields } from '../nodes/watchFields';
import { type Box, followedFields, type LayoutRules, neededSize, places } from './arrange';
import { backlog } from './Backlog';

const DEFAULTS: LayoutRules = {
  type: 'none',
  resizeMode: 'none',
  startAxis: 'horizontal',
  horizontalDirection: 'leftToRight',
  verticalDirection: 'topToBottom',
  paddingLeft: 0,
  paddingRight: 0,
  paddingTop: 0,
  paddingBottom: 0,
  spacingX: 0,
  spacingY: 0,
};

/** Arranges the active children of its node in a row, a column or a grid, and again whenever one of them changes. */
export class Layout extends Component implements LayoutRules, Arranger, Drawing {
  declare type: LayoutRules['type'];
  declare resizeMode: LayoutRules['resizeMode'];
  declare startAxis: LayoutRules['startAxis'];
  declare horizontalDirection: LayoutRules['horizontalDirection'];
  declare verticalDirection: LayoutRules['verticalDirection'];
  declare paddingLeft: number;
  declare paddingRight: number;
  declare paddingTop: number;
  declare paddingBottom: number;
  declare spacingX: number;
  declare spacingY: number;
  /** The node's size and anchor at the last arrangement, as far as it depends on them. */
  #followed: Partial<Box> = {};
  #isResizing = false;

  static {
    watchFields(Layout, DEFAULTS, (layout) => layout.rearrange());
  }

  /** While it is disabled, the children are not moved. */
  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(value: boolean) {
    super.enabled = value;
    if (value) this.rearrange();
  }

  /** Arranges the children now instead of before the next drawing, together with all layouts and labels below them. */
  updateLayout(): void {
    this.rearrange();
    backlog.labels.clear(this.node);
    backlog.layouts.clear(this.node);
  }

  /** Has the children arranged before the next frame is drawn. */
  rearrange(): void {
    backlog.layouts.add(this, this.#arrange);
  }

  /** Called when the node's size, anchor or colour has changed. */
  fit(): void {
    const hasMoved = followedFields[this.type].some((key) => this.#followed[key] !== this.node[key]);
    if (hasMoved && !this.#isResizing) this.rearrange();
  }

  protected override onAttach(): void {
    this.node.arranger = this;
    this.node.addDrawing(this);
    this.rearrange();
  }

  protected override onRelease(): void {
    if (this.node.arranger === this) this.node.arranger = null;
    this.node.removeDrawing(this);
  }

  get #placed(): readonly Node[] {
    return this.node.children.filter(({ active }) => active);
  }

  readonly #arrange = (): void => {
    const { node } = this;
    if (!this.enabled) return;
    if (this.resizeMode === 'container' && this.#placed.length > 0) {
      const { width, height } = neededSize(this, this.#placed, node);
      // A "size" listener may correct the size: that must not trigger another arrangement.
      this.#isResizing = true;
      node.setSize(width, height);
      this.#isResizing = false;
    }
    const { width, height, anchorX, anchorY } = node;
    this.#followed = { width, height, anchorX, anchorY };
    const children = this.#placed;
    places(this, children, node).forEach((place, i) => Object.assign(children[i]!, place));
  };
}
