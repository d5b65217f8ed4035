import { Component } from '#engine/nodes/Component';
import { easings } from '#engine/runs/easings';
import { forever, seq, to, wait } from '#engine/runs/steps';

/**
 * Enlarges and shakes the node, with a pause after each time.
 * @waiting for a thing that wiggles all the time
 */
export class WiggleComponent extends Component {
  static readonly TAG = 'wiggleAction';

  override start(): void {
    const { scaleX, scaleY } = this.node;
    const large = { scaleX: 1.1 * scaleX, scaleY: 1.1 * scaleY };
    const wiggle = seq(
      to(0.14, large, easings.sineOut),
      to(0.0714, { angle: 5 }),
      to(0.1386, { angle: -5 }),
      to(0.1386, { angle: 5 }),
      to(0.0714, { angle: 0 }),
      to(0.14, { scaleX, scaleY }),
      wait(1.2),
    );
    this.node.run(forever(wiggle), WiggleComponent.TAG);
  }
}
