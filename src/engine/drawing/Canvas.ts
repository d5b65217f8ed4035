import type { Size } from '../geometry';
import { Component } from '../nodes/Component';
import { screen } from '../screen';

/** Lays the scene's design over the screen; its node covers the visible area. */
export class Canvas extends Component {
  #design: Size = { width: 720, height: 1280 };
  #fitWidth = true;
  #fitHeight = false;
  #endings: (() => void)[] = [];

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

  override onLoad(): void {
    const cover = () => this.#cover();
    this.#endings = [screen.on('resize', cover), screen.on('design-changed', cover)];
  }

  override onEnable(): void {
    this.#apply();
    this.#cover();
  }

  override onDestroy(): void {
    for (const end of this.#endings) end();
  }

  #apply(): void {
    if (this.isActive) screen.fit(this);
  }

  #cover(): void {
    const { width, height } = screen.visible;
    this.node.position = { x: width / 2, y: height / 2 };
    this.node.setSize(width, height);
  }
}
