import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';
import { BackdropController } from '#framework/ui/backdrop/BackdropController';

/** Registers the backdrop of its node for the running scene. */
export class BackdropManagerComponent extends Component {
  static override readonly requires = [BackdropController];

  override onLoad(): void {
    Inject(this, 'BackdropManager').setController(this.node.need(BackdropController));
  }
}
