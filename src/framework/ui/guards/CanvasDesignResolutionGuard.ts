import { Canvas } from '#engine/drawing/Canvas';
import { Component } from '#engine/nodes/Component';
import { screen } from '#engine/screen';

export type CanvasOrientation = 'portrait' | 'landscape';

/** Keeps the whole design in sight: a screen of another shape is fitted along the other side of the design. */
export class CanvasDesignResolutionGuard extends Component {
  static override readonly requires = [Canvas];

  /** Of the design. A screen that is wider than a portrait, or higher than a landscape, is fitted the other way. */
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
