import { Inject } from '#core/di/Inject';
import { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { Actions } from '#game/actions/Actions';
import { once } from './once';

/** Runs an action at a click. Until that has ended, the button takes no other. */
export class ButtonActionComponent extends Component {
  static override readonly requires = [Button];

  /** Without one, clicks do nothing. */
  action: Actions | null = null;
  /** Options of the action. */
  options: object = {};

  override onEnable(): void {
    this.node.on('click', this.onClick, this);
  }

  override onDisable(): void {
    this.node.off('click', this.onClick, this);
  }

  protected async onClick(): Promise<void> {
    const { action, options } = this;
    if (action) await once(this.node.need(Button), () => Inject(this, 'ActionManager').run(action, options));
  }
}
