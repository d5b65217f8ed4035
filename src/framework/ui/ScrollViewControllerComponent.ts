import type { ScrollView } from '#engine/controls/ScrollView';
import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';

const START: Readonly<Vec2> = { x: 0, y: 0 };

/**
 * Scrolls a view to an offset or a node. If the content changes, it scrolls to the node again, until the
 * player touches the view.
 */
export class ScrollViewControllerComponent extends Component {
  scrollView: ScrollView | null = null;
  /** Seconds for scrolling. */
  autoScrollDuration = 0.35;

  #target: Node | null = null;
  #start = START;
  #isScrolling = false;

  override onEnable(): void {
    this.scrollView?.node.on('touch-start', this.#forget, this, true);
    this.scrollView?.content.on('size', this.#aim, this);
    this.#aim();
  }

  override onDisable(): void {
    this.scrollView?.node.off('touch-start', this.#forget, this);
    this.scrollView?.content.off('size', this.#aim, this);
  }

  /** Without a node, scrolls to the last one again. If the node is inactive, waits until it is active. */
  async scrollToNode(node: Node | null = null): Promise<void> {
    const target = node ?? this.#target;
    const end = target?.active && target.isValid ? this.scrollTo(this.scrollView?.offsetOf(target)) : null;
    this.#target = node;
    await end;
  }

  async scrollTo(offset = START): Promise<void> {
    this.#target = null;
    this.#start = this.scrollView?.offset ?? START;
    this.#isScrolling = true;
    await this.#scroll(offset);
  }

  override update(): void {
    if (!this.#isScrolling || this.scrollView?.scrolling) return;
    this.#isScrolling = false;
    this.#target = null;
  }

  async #scroll(offset: Readonly<Vec2>): Promise<void> {
    await this.scrollView?.scrollTo(offset, this.#secondsTo(offset));
  }

  /** Seconds for the rest of the way, in proportion to the whole one; 0 if the view is not scrolling. */
  #secondsTo(end: Readonly<Vec2>): number {
    const view = this.scrollView;
    if (!view || !this.#isScrolling) return 0;
    const axis = view.horizontal ? 'x' : 'y';
    const start = this.#start[axis];
    const whole = Math.abs(end[axis] - start);
    const share = whole && Math.abs(view.offset[axis] - start) / whole;
    return whole && this.autoScrollDuration * Math.max(0, 1 - share);
  }

  #forget(): void {
    this.#target = null;
  }

  #aim(): void {
    if (this.scrollView && this.#target?.active && this.#target.isValid)
      void this.#scroll(this.scrollView.offsetOf(this.#target));
  }
}
