import { Component } from '../nodes/Component';
import { screen } from '../screen';

/** Keeps its node, which stands at the top of its tree, over the whole visible area. */
export class ScreenCover extends Component {
  #endings: (() => void)[] = [];

  override onLoad(): void {
    const cover = () => this.#cover();
    this.#endings = [screen.on('resize', cover), screen.on('design-changed', cover)];
  }

  override onEnable(): void {
    this.#cover();
  }

  override onDestroy(): void {
    for (const end of this.#endings) end();
  }

  #cover(): void {
    const { width, height } = screen.visible;
    this.node.position = { x: width / 2, y: height / 2 };
    this.node.setSize(width, height);
  }
}
