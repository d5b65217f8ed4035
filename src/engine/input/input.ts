import { attempt } from '../errors';
import type { Vec2 } from '../geometry';
import { screen } from '../screen';
import { covers, topmost } from './topmost';
import { hears } from './NodeEvent';
import { pathOf, Touch } from './Touch';
import { TOUCH_TYPES, TouchEvent, type TouchType } from './TouchEvent';
import { WheelTurn } from './WheelTurn';

/** What the counts of a wheel stand for, in pixels: by `deltaMode` pixels, lines, pages. */
const WHEEL_UNITS = [1, 40, 800];

export interface Key {
  /** As the browser names it, "Escape" and "Backspace" among them; "Back" is the phone's own button. */
  readonly key: string;
  /** Keeps the key from those who listen since later. */
  stop(): void;
}

/** The player's fingers, mouse and keys. Every event goes out within the browser's own, never later. */
class Input {
  /** Off: while one finger is down, further ones are ignored. */
  multiTouch = true;
  #canvas: HTMLCanvasElement | null = null;
  readonly #touches = new Map<number, Touch>();
  /** The latest event of each finger, which tells where on the page it is. */
  readonly #latest = new WeakMap<Touch, PointerEvent>();

  /** The picture that takes the touches, once there is one. */
  get canvas(): HTMLCanvasElement | null {
    return this.#canvas;
  }

  listen(canvas: HTMLCanvasElement): void {
    this.#canvas = canvas;
    Object.assign(canvas.style, { touchAction: 'none', userSelect: 'none', webkitUserSelect: 'none' });
    canvas.addEventListener('pointerdown', (event) => this.#begin(event));
    // The mouse may leave the canvas before its button goes up.
    window.addEventListener('pointermove', (event) => this.#move(event));
    window.addEventListener('pointerup', (event) => this.#end(event));
    window.addEventListener('pointercancel', (event) => this.#end(event));
    canvas.addEventListener('wheel', (event) => this.#turn(event), { passive: false });
    // A long press is the game's own, and a tap has no second life as a mouse click on what has opened below it.
    for (const type of ['contextmenu', 'touchend'])
      canvas.addEventListener(type, (event) => event.cancelable && event.preventDefault(), {
        passive: false,
      });
  }

  /** Hears every key that is not typed into an edit box, once for each press; the answer ends it. */
  onKey(fn: (key: Key) => void): () => void {
    const listener = (event: KeyboardEvent) => {
      if (event.repeat) return;
      const key = event.key === 'GoBack' ? 'Back' : event.key;
      attempt(fn, undefined, { key, stop: () => event.stopImmediatePropagation() });
    };
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }

  #begin(event: PointerEvent): void {
    if (event.button !== 0) return;
    // The browser ends the editing of a text by itself for the mouse only.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    const lost = this.#touches.get(event.pointerId);
    if (lost) this.#finish(lost, 'touch-cancel');
    if (!this.multiTouch && this.#touches.size > 0) return;
    const location = this.#locate(event);
    const target = topmost(location, TOUCH_TYPES);
    if (!target) return;
    const touch = new Touch(event.pointerId, location, pathOf(target));
    this.#touches.set(touch.id, touch);
    this.#latest.set(touch, event);
    this.#send('touch-start', touch);
  }

  #move(event: PointerEvent): void {
    const touch = this.#touches.get(event.pointerId);
    if (!touch) return;
    // The mouse's button may have gone up over a page within the game, which keeps it to itself.
    if (event.pointerType === 'mouse' && event.buttons === 0) return this.#finish(touch, 'touch-cancel');
    const { clientX, clientY } = this.#latest.get(touch)!;
    // Browsers also report a change of the finger's pressure.
    if (event.clientX === clientX && event.clientY === clientY) return;
    this.#follow(touch, event);
    this.#send('touch-move', touch);
  }

  #end(event: PointerEvent): void {
    const touch = this.#touches.get(event.pointerId);
    if (!touch) return;
    this.#follow(touch, event);
    // Only a finger that moves can leave its target, not a target that moves away under it. One that is gone cannot
    // be left either: those above it hear a plain end.
    const isOutside = touch.isDrag() && hears(touch.target) && !covers(touch.target, touch.location);
    this.#finish(touch, isOutside || event.type === 'pointercancel' ? 'touch-cancel' : 'touch-end');
  }

  #follow(touch: Touch, event: PointerEvent): void {
    // The page may have changed its height since, as it does when a phone's keyboard or address bar goes.
    touch.settle(this.#locate(this.#latest.get(touch)!));
    touch.moveTo(this.#locate(event));
    this.#latest.set(touch, event);
  }

  #finish(touch: Touch, type: TouchType): void {
    this.#touches.delete(touch.id);
    this.#send(type, touch);
    touch.release();
  }

  #send(type: TouchType, touch: Touch): void {
    const touches = [...this.#touches.values()].filter(({ target }) => target === touch.target);
    new TouchEvent(type, touch, touches).send(!touch.isClaimed);
  }

  #turn(event: WheelEvent): void {
    event.preventDefault();
    const location = this.#locate(event);
    const target = topmost(location, ['wheel']);
    if (!target) return;
    const unit = WHEEL_UNITS[event.deltaMode]! * this.#unitsPerPixel();
    new WheelTurn(pathOf(target), location, { x: -event.deltaX * unit, y: -event.deltaY * unit }).send();
  }

  /** In design units from the lower left of the picture. */
  #locate({ clientX, clientY }: MouseEvent): Vec2 {
    const { left, bottom } = this.#canvas!.getBoundingClientRect();
    const unit = this.#unitsPerPixel();
    return { x: (clientX - left) * unit, y: (bottom - clientY) * unit };
  }

  #unitsPerPixel(): number {
    return screen.visible.width / this.#canvas!.clientWidth;
  }
}

export const input = new Input();
