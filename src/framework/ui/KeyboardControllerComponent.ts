import { EventEmitter } from '#core/events/EventEmitter';
import { later } from '#core/time/later';
import { input, type Key } from '#engine/input/input';
import { Component } from '#engine/nodes/Component';

/** Milliseconds after a key press in which others are ignored. */
const PAUSE = 300;
const EXIT_KEYS = ['Escape', 'Back', 'Backspace'];

/** Stops all key events, and reports the keys that leave the scene. */
export class KeyboardControllerComponent extends Component {
  /** Emitted with the key. */
  static readonly KEY_DOWN_EVENT = 'KEY_DOWN_EVENT';
  static readonly KEY_EXIT_EVENT = 'KEY_EXIT_EVENT';

  readonly events = new EventEmitter();
  #stopListening: (() => void) | null = null;
  #endPause: (() => void) | null = null;

  override onLoad(): void {
    this.#stopListening = input.onKey((key) => this.#press(key));
  }

  override onDestroy(): void {
    this.#stopListening?.();
    this.#endPause?.();
  }

  #press(key: Key): void {
    key.stop();
    if (this.#endPause) return;
    this.#endPause = later(() => (this.#endPause = null), PAUSE);
    this.events.announce(KeyboardControllerComponent.KEY_DOWN_EVENT, key);
    if (EXIT_KEYS.includes(key.key)) this.events.announce(KeyboardControllerComponent.KEY_EXIT_EVENT);
  }
}
