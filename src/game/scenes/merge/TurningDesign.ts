import { Canvas } from '#engine/drawing/Canvas';
import { Component } from '#engine/nodes/Component';
import { screen } from '#engine/screen';

const DESIGN = { narrow: { width: 720, height: 1280 }, wide: { width: 1600, height: 1000 } };

/** Changes the design size with the orientation: on a wide screen, the board fills the height. */
export class TurningDesign extends Component {
  static override readonly requires = [Canvas];

  #end: (() => void) | null = null;

  override onLoad(): void {
    const choose = () => {
      const { width, height } = screen.frame;
      this.node.need(Canvas).design = DESIGN[width > height ? 'wide' : 'narrow'];
    };
    this.#end = screen.on('resize', choose);
    choose();
  }

  override onDestroy(): void {
    this.#end?.();
  }
}
