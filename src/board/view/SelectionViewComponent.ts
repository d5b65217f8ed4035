import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { seq, to } from '#engine/runs/steps';
import type { Cell } from '../entities/Cell';
import { nodeOf } from './nodeOf';

/** The frame around the selected cell. */
export class SelectionViewComponent extends Component {
  duration = 0.1;
  minScale = 1;
  maxScale = 1.1;
  /** The frame itself, which is hidden until `show` is called. */
  target!: Node;

  override onLoad(): void {
    this.target.active = false;
  }

  /** Moves the frame to the cell, where it grows for a moment. The promise resolves at the end of this. */
  async show(cell: Cell): Promise<void> {
    const { target, duration, maxScale, minScale } = this;
    const place = nodeOf(cell);
    if (!place || !target.parent) return;
    target.active = true;
    target.position = place.placeIn(target.parent);
    target.stopRuns();
    const swell = to(duration, { scale: maxScale }, easings.elasticInOut);
    await target.run(seq(swell, to(duration, { scale: minScale }))).done;
  }

  async hide(): Promise<void> {
    this.target.active = false;
  }
}
