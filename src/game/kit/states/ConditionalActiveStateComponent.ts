import { Inject } from '#core/di/Inject';
import type { Services } from '#core/di/Services';
import type { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { ICondition } from '#framework/conditions/ICondition';

type ConditionKey = {
  [Key in keyof Services]: Services[Key] extends ICondition ? Key : never;
}[keyof Services];

/**
 * Removes parts of a screen if a condition is false when the screen loads, for example whether the store sells
 * anything.
 */
export class ConditionalActiveStateComponent extends Component {
  /** The key of the service that checks the condition. */
  condition!: ConditionKey;
  nodes: readonly Node[] = [];
  buttons: readonly Button[] = [];

  override onLoad(): void {
    const isActive = Inject(this, this.condition).check();
    for (const node of this.nodes) node.active = isActive;
    for (const button of this.buttons) button.enabled = isActive;
  }
}
