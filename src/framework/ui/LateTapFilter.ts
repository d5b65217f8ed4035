import { frames } from '#engine/frames';
import type { TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import { scenes } from '#engine/scenes/scenes';

/** Seconds after which even a player who taps on has seen what has come up. */
const SEEN = 2;

/** Lets taps on its node count at once, because one that was meant for something else does no harm there. */
export class HarmlessTap extends Component {}

/**
 * Ignores taps that were meant for what was there before: those of a player who taps on in a rhythm while the node comes
 * up under the finger. It does so when it is created, and when "appear" is emitted on it.
 */
export class LateTapFilter extends Component {
  #appearedAt = frames.time;

  override onLoad(): void {
    this.node.on('appear', () => (this.#appearedAt = frames.time), this);
    // On the node itself, these listeners would take the touches of what lies below it.
    const canvas = scenes.find('Canvas');
    for (const type of ['touch-start', 'touch-end']) canvas?.on(type, this.#filter, this, true);
  }

  #filter(event: TouchEvent): void {
    const { path, begunAt, rhythmAt } = event.touch;
    const isLate = rhythmAt < this.#appearedAt && begunAt < this.#appearedAt + SEEN;
    if (!isLate || !path.includes(this.node)) return;
    if (!path.some((node) => node.getComponent(HarmlessTap))) event.stopPropagation();
  }
}
