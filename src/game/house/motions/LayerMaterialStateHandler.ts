import { asset } from '#engine/assets/bundles';
import type { Material } from '#engine/drawing/Material';
import { TileLayer } from '#engine/drawing/TileLayer';
import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import { easings } from '#engine/runs/easings';
import { Run } from '#engine/runs/Run';
import { to } from '#engine/runs/steps';
import type { StateHandler } from '../states/StateHandler';

/**
 * The position from which a change of the ground spreads, relative to the middle of the screen, and the zoom of the
 * camera.
 */
export interface WaveOrigin {
  readonly offset: Vec2;
  readonly scale: number;
}

/** Shows the ground for one state of its object. It appears and disappears in a wave that spreads from one point. */
export class LayerMaterialStateHandler extends Component implements StateHandler {
  readonly priority = 0;
  state = 1;
  /** Seconds at the closest zoom. From further away, the wave has to cover more ground and takes longer. */
  duration = 2;
  /** The materials that draw the wave. */
  materials = { enter: 'resources/materials/wave-show', exit: 'resources/materials/wave-hide' };
  getOrigin: () => WaveOrigin = () => ({ offset: { x: 0, y: 0 }, scale: 1 });

  async setState(state: number, animate: boolean): Promise<void> {
    const { node } = this;
    const isShown = state === this.state;
    // After loading, the map already shows the ground of a day that only begins now.
    if (node.active === isShown) return;
    if (animate && node.parent?.activeInHierarchy) {
      if (isShown) node.active = true;
      await this.#spread(asset(this.materials[isShown ? 'enter' : 'exit'], 'material'));
    }
    node.active = isShown;
  }

  async #spread(material: Material): Promise<void> {
    const layer = this.node.need(TileLayer);
    layer.material = material;
    const wave = layer.material;
    const { offset, scale } = this.getOrigin();
    wave?.set('offset', offset);
    wave?.set('scale', scale);
    const clock = {
      get time() {
        return 0;
      },
      set time(value: number) {
        wave?.set('time', value);
      },
    };
    await new Run(clock, to(this.duration / scale, { time: 1 }, easings.sineOut)).done;
    // A later change may have replaced the material already.
    if (layer.material === wave) layer.material = null;
  }
}
