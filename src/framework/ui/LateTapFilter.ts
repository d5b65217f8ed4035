import { frames } from '#engine/frames';
import type { TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import { scenes } from '#engine/scenes/scenes';

/** Lets taps in a rhythm count on its node, because one that was meant for something else does no harm there. */
export class HarmlessTap extends Component {}

/** Seconds after which players have seen what has come up where they have just pressed something else. */
export const AFTER_PRESS = 1;

/**
 * Ignores taps that were meant for what was there before: those of a player who taps on in a rhythm while the node comes
 * up under the finger. It does so when the node becomes active, and when "appear" is emitted on it.
 */
export class LateTapFilter extends Component {
  /** Seconds after which even a player who taps on has seen the node. */
  seenAfter = 2;
  /** Seconds for which every tap was meant for something else, because nobody reacts to the node so quickly. */
  unseenFor = 0;
  #appearedAt = 0;
  #seenAt = 0;
  #unseenUntil = 0;

  override onLoad(): void {
    this.node.on('appear', () => this.begin(), this);
    // On the node itself, these listeners would take the touches of what lies below it.
    const canvas = scenes.find('Canvas');
    for (const type of ['touch-start', 'touch-end']) canvas?.on(type, this.#filter, this, true);
  }

  override onEnable(): void {
    this.begin();
  }

  /** To be called when the node comes up in another way, such as from below a window. */
  begin(seenAfter = this.seenAfter): void {
    this.#appearedAt = frames.time;
    this.#seenAt = frames.time + seenAfter;
    this.ignoreAll(this.unseenFor);
  }

  /** Ignores every tap for this many seconds, also harmless ones. */
  ignoreAll(seconds: number): void {
    this.#unseenUntil = Math.max(this.#unseenUntil, frames.time + seconds);
  }

  #filter(event: TouchEvent): void {
    const { path, begunAt, rhythmAt, isClaimed } = event.touch;
    // The finger moves a list, which must hear when it is lifted.
    if (isClaimed) return;
    const isUnseen = begunAt < this.#unseenUntil;
    const goesOn = rhythmAt <= this.#appearedAt && begunAt < this.#seenAt;
    const isLate = isUnseen || (goesOn && !path.some((node) => node.getComponent(HarmlessTap)));
    if (this.enabled && isLate && path.includes(this.node)) event.stopPropagation();
  }
}
