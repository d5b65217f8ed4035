import { Camera } from '#engine/drawing/Camera';
import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import { CameraControl } from './CameraControl';
import type { CameraControlComponent } from './CameraControlComponent';

/**
 * Moves and zooms a second camera together with the one that is controlled.
 * @waiting for a map that is seen through two cameras
 */
export class FollowerCameraControlComponent extends Component {
  static override readonly requires = [Camera];

  target!: CameraControlComponent;

  override onLoad(): void {
    const { events } = this.target;
    const zoom = (_percent: number, ratio: number) => (this.node.need(Camera).zoomRatio = ratio);
    events.on(CameraControl.Event.Zoom, zoom, this);
    events.on(CameraControl.Event.Move, (position: Vec2) => (this.node.position = position), this);
  }

  override onDestroy(): void {
    this.target.events.remove(null, null, this);
  }
}
