import type { ScrollView } from '#engine/controls/ScrollView';
import type { TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';

/**
 * Hides the end of a touch that has scrolled a list from code that waits for a tap on the screen. The list itself does
 * not get it either, and stays at its position.
 */
export class ScrollStopPropagationComponent extends Component {
  scrollView: ScrollView | null = null;
  /**
   * Whether the end of a touch is passed on while the list is at its upper edge. The same applies to the other edges.
   */
  ignoreTopBound = false;
  ignoreBottomBound = false;
  ignoreLeftBound = false;
  ignoreRightBound = false;
  #canvas: Node | null = null;

  override onEnable(): void {
    this.#canvas = scenes.find('Canvas');
    this.#canvas?.on('touch-end', this.#filter, this, true);
  }

  override onDisable(): void {
    this.#canvas?.off('touch-end', this.#filter, this);
  }

  #filter(event: TouchEvent): void {
    const { scrollView } = this;
    const { isClaimed, target } = event.touch;
    // A list that grows moves under a resting finger. This touch is still a tap.
    if (scrollView && isClaimed && target === scrollView.node && !this.#restsAtIgnoredBound(scrollView))
      event.stopPropagation();
  }

  #restsAtIgnoredBound({ horizontal, vertical, offset, maxOffset }: ScrollView): boolean {
    return (
      (vertical && this.ignoreTopBound && offset.y <= 0) ||
      (vertical && this.ignoreBottomBound && offset.y >= maxOffset.y) ||
      (horizontal && this.ignoreLeftBound && offset.x <= 0) ||
      (horizontal && this.ignoreRightBound && offset.x >= maxOffset.x)
    );
  }
}
