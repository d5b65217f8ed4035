import type { Size } from '../geometry';
import { screen } from '../screen';
import { ScreenCover } from './ScreenCover';

/** Sets the scene's design size, and how it is fitted to the screen. Its node always covers the visible area. */
export class Canvas extends ScreenCover {
  #design: Size = { width: 720, height: 1280 };
  #fitWidth = true;
  #fitHeight = false;

  get design(): Size {
    return { ...this.#design };
  }

  set design(value: Size) {
    this.#design = { ...value };
    this.#apply();
  }

  get fitWidth(): boolean {
    return this.#fitWidth;
  }

  set fitWidth(value: boolean) {
    this.#fitWidth = value;
    this.#apply();
  }

  get fitHeight(): boolean {
    return this.#fitHeight;
  }

  set fitHeight(value: boolean) {
    this.#fitHeight = value;
    this.#apply();
  }

  override onEnable(): void {
    this.#apply();
    super.onEnable();
  }

  #apply(): void {
    if (this.isActive) screen.fit(this);
  }
}
