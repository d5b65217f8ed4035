import { attempt } from '../errors';
import type { Vec2 } from '../geometry';
import { screen } from '../screen';
import { hears } from './NodeEvent';
import { covers, topmost } from './topmost';
import { pathOf, Touch } from './Touch';
import { TOUCH_TYPES, TouchEvent, type TouchType } from './TouchEvent';
import { WheelTurn } from './WheelTurn';

/** Pixels for each unit of a wheel event, by its `deltaMode`: pixels, lines, pages. */
const WHEEL_UNITS = [1, 40, 800];
/** The pixels of the smallest turn of a mouse wheel. */
const NOTCH = 100;

export interface Key {
  /** The browser's name, such as "Escape"; "Back" for the phone's back button. */
  readonly key: string;
  /** Listeners that were added later do not get the key. */
  stop(): void;
}

/** Touches, mouse and keys. Listeners are called within the browser's event, as some browser functions require. */
class Input {
  /** If false, further fingers are ignored while one is down. */
  multiTouch = true;
  /** The page's time in milliseconds when the player last did anything. */
  lastAt = 0;
  #canvas: HTMLCanvasElement | null = null;
  readonly #touches = new Map<number, Touch>();
  #last: Touch | null = null;
  /** The latest event of each finger, which has its position on the page. */
  readonly #latest = new WeakMap<Touch, PointerEvent>();

  /** The canvas that gets the touches; null before `listen`. */
  get canvas(): HTMLCanvasElement | null {
    return this.#canvas;
  }

  listen(canvas: HTMLCanvasElement): void {
    this.#canvas = canvas;
    for (const type of ['pointerdown', 'pointermove', 'wheel', 'keydown'])
      window.addEventListener(type, ({ timeStamp }) => (this.lastAt = timeStamp), {
        capture: true,
        passive: true,
      });
    Object.assign(canvas.style, { touchAction: 'none', userSelect: 'none', webkitUserSelect: 'none' });
    canvas.addEventListener('pointerdown', (event) => this.#begin(event));
    // On the window, since the mouse may leave the canvas with its button down.
    window.addEventListener('pointermove', (event) => this.#move(event));
    window.addEventListener('pointerup', (event) => this.#end(event));
    window.addEventListener('pointercancel', (event) => this.#end(event));
    canvas.addEventListener('wheel', (event) => this.#turn(event), { passive: false });
    // No context menu after a long press, and no mouse click after a tap: it would hit what the tap has opened.
    for (const type of ['contextmenu', 'touchend'])
      canvas.addEventListener(type, (event) => event.cancelable && event.preventDefault(), {
        passive: false,
      });
  }

  /**
   * Calls `fn` once for each key press, except in what lies above the canvas and has the focus, such as a text field.
   * Returns a function that unsubscribes.
   */
  onKey(fn: (key: Key) => void): () => void {
    const listener = (event: KeyboardEvent) => {
      const isAbove = event.target instanceof Element && event.target !== document.body;
      if (event.repeat || isAbove) return;
      const key = event.key === 'GoBack' ? 'Back' : event.key;
      attempt(fn, undefined, { key, stop: () => event.stopImmediatePropagation() });
    };
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }

  #begin(event: PointerEvent): void {
    if (event.button !== 0) return;
    // After a touch outside, browsers leave the focus in the edit box.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    const lost = this.#touches.get(event.pointerId);
    if (lost) this.#finish(lost, 'touch-cancel');
    if (!this.multiTouch && this.#touches.size > 0) return;
    const location = this.#locate(event);
    const target = topmost(location, TOUCH_TYPES);
    if (!target) return;
    const touch = new Touch(event.pointerId, location, pathOf(target), this.#last);
    this.#last = touch;
    this.#touches.set(touch.id, touch);
    this.#latest.set(touch, event);
    this.#send('touch-start', touch);
  }

  #move(event: PointerEvent): void {
    const touch = this.#touches.get(event.pointerId);
    if (!touch) return;
    // The button may have been released over an iframe, which does not report it.
    if (event.pointerType === 'mouse' && event.buttons === 0) return this.#finish(touch, 'touch-cancel');
    const { clientX, clientY } = this.#latest.get(touch)!;
    // Browsers also send this event when only the pressure changes.
    if (event.clientX === clientX && event.clientY === clientY) return;
    this.#follow(touch, event);
    this.#send('touch-move', touch);
  }

  #end(event: PointerEvent): void {
    const touch = this.#touches.get(event.pointerId);
    if (!touch) return;
    this.#follow(touch, event);
    // A touch that ends outside its target is cancelled, but only if the finger has moved: not if the target has moved
    // away under it. If the target is inactive by now, its ancestors get a "touch-end".
    const isOutside = touch.isDrag() && hears(touch.target) && !covers(touch.target, touch.location);
    this.#finish(touch, isOutside || event.type === 'pointercancel' ? 'touch-cancel' : 'touch-end');
  }

  #follow(touch: Touch, event: PointerEvent): void {
    // The canvas may have changed its height since the last event: phones hide their keyboard or address bar.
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
    const pixels = WHEEL_UNITS[event.deltaMode]!;
    const unit = pixels * this.#unitsPerPixel();
    const scroll = { x: -event.deltaX * unit, y: -event.deltaY * unit };
    new WheelTurn(pathOf(target), location, scroll, (-event.deltaY * pixels) / NOTCH).send();
  }

  /** The position in design units from the lower left corner of the canvas. */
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
