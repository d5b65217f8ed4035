import type { TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import { has } from '#engine/scenes/tree';
import { AFTER_PRESS } from '#framework/ui/LateTapFilter';

/** The longest time between the touches of a double tap, in seconds. */
const DOUBLE_TAP = 0.35;

/**
 * Ignores the second touch of a double tap, and those that follow as quickly, if an earlier one has pressed this button
 * or another one in its place. Otherwise the player is still waiting for an effect.
 */
export class DoubleTapFilter extends Component {
  /** For how many seconds after that press it ignores them. */
  duration = AFTER_PRESS;

  override onLoad(): void {
    this.node.on('touch-start', this.#filter, this, true);
  }

  #filter(event: TouchEvent): void {
    const { pause, begunAt, pressedAt } = event.touch;
    if (pause < DOUBLE_TAP && begunAt - pressedAt < this.duration) event.stopPropagation();
  }
}

export const ignoresDoubleTaps = has(DoubleTapFilter);
/** For a button that costs something: a player who goes on tapping that quickly pays only once. */
export const paysOnce = has(DoubleTapFilter, { duration: Infinity });
