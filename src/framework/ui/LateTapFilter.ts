import { frames } from '#engine/frames';
import type { TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import { scenes } from '#engine/scenes/scenes';

/** Lets taps on its node count at once, because one that was meant for something else does no harm there. */
export class HarmlessTap extends Component {}

/**
 * Ignores taps that were meant for what was there before: those of a player who taps on in a rhythm while the node comes
 * up under the finger. It does so when the node becomes active, and when "appear" is emitted on it.
 */
export class LateTapFilter extends Component {
  /**
   * Seconds after which even a player who taps on has seen the node. Where they have just pressed a button, they see at
   * once that there is another one.
   */
  seenAfter = 2;
  #appearedAt = 0;

  override onLoad(): void {
    this.node.on('appear', this.onEnable, this);
    // On the node itself, these listeners would take the touches of what lies below it.
    const canvas = scenes.find('Canvas');
    for (const type of ['touch-start', 'touch-end']) canvas?.on(type, this.#filter, this, true);
  }

  override onEnable(): void {
    this.#appearedAt = frames.time;
  }

  #filter(event: TouchEvent): void {
    const { path, begunAt, rhythmAt } = event.touch;
    const isLate = rhythmAt < this.#appearedAt && begunAt < this.#appearedAt + this.seenAfter;
    if (!this.enabled || !isLate || !path.includes(this.node)) return;
    if (!path.some((node) => node.getComponent(HarmlessTap))) event.stopPropagation();
  }
}
