import { Renderable } from '../drawing/Renderable';
import { attempt } from '../errors';
import type { Touch } from '../input/Touch';
import { TOUCH_TYPES, type TouchEvent } from '../input/TouchEvent';
import { Component } from '../nodes/Component';

const [PRESSED, PLAIN] = [0xcccccc, 0xffffff];

/**
 * Tells of clicks: touches that start and end on it. Nothing above it in the tree hears of its touches, so that a
 * click closes no window. After the `clicks` its node raises "click".
 */
export class Button extends Component {
  clicks: (() => unknown)[] = [];
  #isInteractable = true;
  #touch: Touch | null = null;

  /** Greyed and deaf when not, yet still in the way of touches. */
  get interactable(): boolean {
    return this.#isInteractable;
  }

  set interactable(value: boolean) {
    this.#isInteractable = value;
    if (!value) this.#touch = null;
    this.#shade();
  }

  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.on(type, this.#hear, this);
    this.#shade();
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.off(type, this.#hear, this);
    this.#leave();
  }

  #hear(event: TouchEvent): void {
    event.stopPropagation();
    const { type, touch } = event;
    // A second finger does not take the button from the first.
    if (type === 'touch-start' && this.#isInteractable && !this.#touch) this.#press(touch);
    if (touch !== this.#touch) return;
    if (type === 'touch-end') this.#click();
    if (type === 'touch-cancel') this.#leave();
  }

  #press(touch: Touch): void {
    this.#touch = touch;
    this.#shade();
    // The end may be kept from the button.
    void touch.released.then(() => touch === this.#touch && this.#leave());
  }

  #leave(): void {
    this.#touch = null;
    this.#shade();
  }

  #click(): void {
    this.#leave();
    for (const click of this.clicks) attempt(click, undefined);
    this.node.emit('click');
  }

  /** A matter of the pictures alone, so that colour and scale stay the game's own. */
  #shade(): void {
    for (const picture of this.node.getComponents(Renderable)) {
      picture.shade = this.#touch ? PRESSED : PLAIN;
      picture.grey = !this.#isInteractable;
    }
  }
}
