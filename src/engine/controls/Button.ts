import { Renderable } from '../drawing/Renderable';
import { attempt } from '../errors';
import { frames } from '../frames';
import type { Touch } from '../input/Touch';
import { TOUCH_TYPES, type TouchEvent } from '../input/TouchEvent';
import { Component } from '../nodes/Component';

const [PRESSED, PLAIN] = [0xcccccc, 0xffffff];

/**
 * Calls `clicks` for each touch that starts and ends on its node, then emits "click" on the node. Since `clicks` may
 * remove the node, code that needs every click listens to "before-click". Touches do not bubble beyond the button, so
 * that a click on it does not close the window around it.
 */
export class Button extends Component {
  clicks: (() => unknown)[] = [];
  #isInteractable = true;
  #touch: Touch | null = null;

  /** If false, the button is grey and ignores touches, but still keeps them from the nodes below it. */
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
    if (type === 'touch-end') this.#click(touch);
    if (type === 'touch-cancel') this.#leave();
  }

  #press(touch: Touch): void {
    this.#touch = touch;
    this.#shade();
    // A capture listener above may keep the "touch-end" from the button.
    void touch.released.then(() => touch === this.#touch && this.#leave());
  }

  #leave(): void {
    this.#touch = null;
    this.#shade();
  }

  #click(touch: Touch): void {
    touch.pressedAt = frames.time;
    this.#leave();
    this.node.emit('before-click');
    for (const click of this.clicks) attempt(click, undefined);
    this.node.emit('click');
  }

  /** Changes only `shade` and `grey` of the pictures, so that the game is free to set the node's colour and scale. */
  #shade(): void {
    for (const picture of this.node.getComponents(Renderable)) {
      picture.shade = this.#touch ? PRESSED : PLAIN;
      picture.grey = !this.#isInteractable;
    }
  }
}
