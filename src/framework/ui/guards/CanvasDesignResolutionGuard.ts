import { Canvas } from '#engine/drawing/Canvas';
import { Component } from '#engine/nodes/Component';
import { screen } from '#engine/screen';

export type CanvasOrientation = 'portrait' | 'landscape';

/** Fits the design into the screen along the side on which there is less room. */
export class CanvasDesignResolutionGuard extends Component {
  static override readonly requires = [Canvas];

  /**
   * The orientation of the design. On a screen that is wider than a portrait design, or higher than a
   * landscape one, the canvas fits the other side.
   */
  orientation: CanvasOrientation = 'portrait';

  override onLoad(): void {
    const canvas = this.node.need(Canvas);
    const { fitWidth, fitHeight } = canvas;
    const fit = () => {
      const turn = this.#isTurned(canvas);
      canvas.fitWidth = fitWidth !== turn;
      canvas.fitHeight = fitHeight !== turn;
    };
    fit();
    this.node.on('size', fit, this);
  }

  #isTurned({ design }: Canvas): boolean {
    const { width, height } = screen.frame;
    const wider = width / height - design.width / design.height;
    return this.orientation === 'portrait' ? wider > 0 : wider < 0;
  }
}
