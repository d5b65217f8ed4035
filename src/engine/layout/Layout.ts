import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import type { Arranger, Drawing } from '../nodes/NodeShape';
import { watchFields } from '../nodes/watchFields';
import { type Box, FOLLOWED, type LayoutRules, neededSize, places } from './arrange';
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

/** Places the active children of its node in a row, a column or a grid, whenever one of them changes. */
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
  /** The node's own shape, as it was when the children got their places. */
  #followed: Partial<Box> = {};
  #isResizing = false;

  static {
    watchFields(Layout, DEFAULTS, (layout) => layout.rearrange());
  }

  /** While off, the children stay where they are. */
  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(value: boolean) {
    super.enabled = value;
    if (value) this.rearrange();
  }

  /** Places the children now, after measuring and placing what waits for that below them. */
  updateLayout(): void {
    this.rearrange();
    backlog.labels.clear(this.node);
    backlog.layouts.clear(this.node);
  }

  /** Has the children placed before the next drawing. */
  rearrange(): void {
    backlog.layouts.add(this, this.#arrange);
  }

  /** The node itself has changed. */
  fit(): void {
    const hasMoved = FOLLOWED[this.type].some((key) => this.#followed[key] !== this.node[key]);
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
      // Whoever corrects the size or the children from within "size" has the last word.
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
