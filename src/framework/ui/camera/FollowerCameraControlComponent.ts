import { Camera } from '#engine/drawing/Camera';
import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import { CameraControl } from './CameraControl';
import type { CameraControlComponent } from './CameraControlComponent';

/** Copies position and zoom of the controlled camera to another one. */
export class FollowerCameraControlComponent extends Component {
  static override readonly requires = [Camera];

  target!: CameraControlComponent;

  override onLoad(): void {
    const { events } = this.target;
    events.on(
      CameraControl.Event.Zoom,
      (_percent, ratio: number) => (this.node.need(Camera).zoomRatio = ratio),
      this,
    );
    events.on(CameraControl.Event.Move, (position: Vec2) => (this.node.position = position), this);
  }

  override onDestroy(): void {
    this.target.events.remove(null, null, this);
  }
}
