import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { watchFields } from '../nodes/watchFields';

/** Sets the length of another node, the bar, in proportion to a progress. */
export class ProgressBar extends Component {
  /** 0 to 1. Values outside are kept, but drawn as 0 or 1. */
  declare progress: number;
  /** The length of the bar at progress 1. */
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
