import { asset } from '#engine/assets/bundles';
import type { Material } from '#engine/drawing/Material';
import { TileLayer } from '#engine/drawing/TileLayer';
import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import { easings } from '#engine/runs/easings';
import { Run } from '#engine/runs/Run';
import { to } from '#engine/runs/steps';
import type { StateHandler } from '../states/StateHandler';

/** Where the wave that changes a ground begins, seen from the middle of the screen, and how close the camera is. */
export interface WaveOrigin {
  readonly offset: Vec2;
  readonly scale: number;
}

/** Seconds, as seen from nearby: from further away there is more ground to cover. */
const DURATION = 2;
const MATERIALS = 'resources/materials';

/** Shows a ground in one state of its object. It spreads like a wave, and goes like one. */
export class LayerMaterialStateHandler extends Component implements StateHandler {
  readonly priority = 0;
  state = 1;
  getOrigin: () => WaveOrigin = () => ({ offset: { x: 0, y: 0 }, scale: 1 });

  async setState(state: number, animate: boolean): Promise<void> {
    const { node } = this;
    const isShown = state === this.state;
    if (animate && node.parent?.activeInHierarchy) {
      if (isShown) node.active = true;
      await this.#spread(asset(`${MATERIALS}/wave-${isShown ? 'show' : 'hide'}`, 'material'));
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
    await new Run(clock, to(DURATION / scale, { time: 1 }, easings.sineOut)).done;
    // A later change has a material of its own.
    if (layer.material === wave) layer.material = null;
  }
}
