import { Inject } from '#core/di/Inject';
import { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { ActionCall, ReadyAction } from '#framework/actions/ActionNames';
import { once } from './once';

/** Runs an action at a click. Further clicks are ignored until the action has ended. */
export class ButtonActionComponent extends Component {
  static override readonly requires = [Button];

  /**
   * The action to run, with its options if it needs any: `{ action, options }`. Without an action, clicks do nothing.
   */
  action: ReadyAction | ActionCall | null = null;

  override onEnable(): void {
    this.node.on('click', this.onClick, this);
  }

  override onDisable(): void {
    this.node.off('click', this.onClick, this);
  }

  protected async onClick(): Promise<void> {
    const { action } = this;
    if (action) await once(this.node.need(Button), () => Inject(this, 'ActionManager').call(action));
  }
}
