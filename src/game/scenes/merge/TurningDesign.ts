import { Canvas } from '#engine/drawing/Canvas';
import { Component } from '#engine/nodes/Component';
import { screen } from '#engine/screen';
import { thumbScale } from '#game/kit/thumb';

const DESIGN = {
  narrow: { width: 720, height: 1280 },
  /** The smallest wide design in which no part covers another. */
  low: { width: 1280, height: 720 },
  wide: { width: 1600, height: 1000 },
};

/**
 * Changes the design size with the orientation. On a wide screen, the board has the full height. A phone in landscape
 * format gets fewer units, as far as all parts still fit, so that buttons do not become too small.
 */
export class TurningDesign extends Component {
  static override readonly requires = [Canvas];

  #end: (() => void) | null = null;

  override onLoad(): void {
    const choose = () => {
      const { width, height } = screen.frame;
      const { narrow, low, wide } = DESIGN;
      const most = thumbScale();
      const lying = {
        width: Math.max(low.width, Math.min(wide.width, width / most)),
        height: Math.max(low.height, Math.min(wide.height, height / most)),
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
