import { fontOf } from '../drawing/typeface';
import { attempt } from '../errors';
import type { TouchEvent } from '../input/TouchEvent';
import type { Component } from '../nodes/Component';
import { PageElement } from './PageElement';

/** A text field of one line. The browser draws it, in the node's colour. */
export class EditBox extends PageElement<HTMLInputElement> {
  /** Shown while nothing is entered. */
  placeholderLabel: (Component & { string: string }) | null = null;
  /** In UTF-16 units, as browsers count. */
  maxLength = Infinity;
  fontSize = 40;
  /** Called when the field gets the focus, loses it, and when the player presses the return key. */
  began: (() => unknown)[] = [];
  ended: (() => unknown)[] = [];
  returned: (() => unknown)[] = [];
  #string = '';

  get string(): string {
    return this.#string;
  }

  set string(value: string) {
    this.#string = value;
    if (this.element && this.element.value !== value) this.element.value = value;
    if (this.placeholderLabel) this.placeholderLabel.enabled = value === '';
  }

  /** Gives the field the focus. Phones show their keyboard only if this is called while a touch is handled. */
  focus(): void {
    this.element?.focus();
  }

  protected override createElement(): HTMLInputElement {
    const element = document.createElement('input');
    if (this.maxLength < Infinity) element.maxLength = this.maxLength;
    element.value = this.#string;
    Object.assign(element.style, {
      background: 'none',
      outline: 'none',
      color: `#${this.node.color.toString(16).padStart(6, '0')}`,
      font: fontOf(this.fontSize),
      // The first tap goes to the node, which may be covered by other nodes. With the focus, the field takes touches
      // itself, and the browser places the cursor.
      pointerEvents: 'none',
    });
    const call = (list: readonly (() => unknown)[]) => {
      for (const fn of list) attempt(fn, undefined);
    };
    element.addEventListener('input', () => (this.string = element.value));
    element.addEventListener('focus', () => {
      element.style.pointerEvents = 'auto';
      call(this.began);
    });
    element.addEventListener('blur', () => {
      element.style.pointerEvents = 'none';
      call(this.ended);
    });
    element.addEventListener('keydown', (event) => {
      if (event.key !== 'Enter' || event.isComposing) return;
      element.blur();
      call(this.returned);
    });
    return element;
  }

  override onEnable(): void {
    super.onEnable();
    this.string = this.#string;
    this.node.on('touch-end', this.#tap, this);
  }

  override onDisable(): void {
    this.node.off('touch-end', this.#tap, this);
    this.element?.blur();
    super.onDisable();
  }

  #tap(event: TouchEvent): void {
    event.stopPropagation();
    this.focus();
  }
}
