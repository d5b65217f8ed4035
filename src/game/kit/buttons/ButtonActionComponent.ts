import { Inject } from '#core/di/Inject';
import { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { ActionCall, ReadyAction } from '#framework/actions/ActionNames';
import { once } from './once';

/** Runs an action at a click. Until that has ended, the button takes no other. */
export class ButtonActionComponent extends Component {
  static override readonly requires = [Button];

  /** With its options, if it needs any: `{ action, options }`. Without one, clicks do nothing. */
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
