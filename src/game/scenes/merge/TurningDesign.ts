import { Canvas } from '#engine/drawing/Canvas';
import { Component } from '#engine/nodes/Component';
import { screen } from '#engine/screen';

const DESIGN = { narrow: { width: 720, height: 1280 }, wide: { width: 1600, height: 1000 } };

/** CSS pixels per unit at which a button, 88 units high, is large enough for a thumb. */
const THUMB = 0.5;

/**
 * Changes the design size with the orientation: on a wide screen, the board fills the height. A phone that lies on its
 * side gets fewer units, so that buttons do not become too small.
 */
export class TurningDesign extends Component {
  static override readonly requires = [Canvas];

  #end: (() => void) | null = null;

  override onLoad(): void {
    const choose = () => {
      const { width, height } = screen.frame;
      const { narrow, wide } = DESIGN;
      const most = THUMB * screen.density;
      const lying = {
        width: Math.min(wide.width, width / most),
        height: Math.min(wide.height, height / most),
      };
      this.node.need(Canvas).design = width > height ? lying : narrow;
    };
    this.#end = screen.on('resize', choose);
    choose();
  }

  override onDestroy(): void {
    this.#end?.();
  }
}
