import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { watchFields } from '../nodes/watchFields';

/** Shows a share of a whole as the length of another node. */
export class ProgressBar extends Component {
  /** 0 to 1; what lies beyond is kept, and drawn as the nearest of the two. */
  declare progress: number;
  /** That of the full bar. */
  declare totalLength: number;
  declare mode: 'horizontal' | 'vertical';
  declare bar: Node | null;

  static {
    watchFields(ProgressBar, { progress: 0, totalLength: 0, mode: 'horizontal', bar: null }, (meter) =>
      meter.#draw(),
    );
  }

  #draw(): void {
    if (!this.bar) return;
    const share = this.progress > 0 ? Math.min(1, this.progress) : 0;
    this.bar[this.mode === 'horizontal' ? 'width' : 'height'] = share * this.totalLength;
  }
}
