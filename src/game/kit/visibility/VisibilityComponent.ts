import { Component } from '#engine/nodes/Component';
import { fade, isFading, stopFade } from './fade';

const DURATION = 0.5;

/** Fades an object of the map in and out. Hidden objects are inactive. */
export class VisibilityComponent extends Component {
  /**
   * Resolves when the object is completely visible or hidden. A new call replaces the one before, even during its fade.
   */
  async setVisibility(isVisible: boolean, animated = true): Promise<void> {
    const { node } = this;
    const isSeen = node.active && node.opacity > 0;
    const isDone = isVisible ? isSeen : !node.active;
    if (isDone && !isFading(node)) return;
    if (isVisible && !isSeen) Object.assign(node, { active: true, opacity: 0 });
    if (animated) return fade(node, isVisible, DURATION);
    stopFade(node);
    Object.assign(node, isVisible ? { opacity: 255 } : { active: false });
  }
}
