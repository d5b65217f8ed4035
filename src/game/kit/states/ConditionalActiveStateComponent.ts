import { Inject } from '#core/di/Inject';
import type { Services } from '#core/di/Services';
import type { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { ICondition } from '#framework/conditions/ICondition';

type ConditionKey = {
  [Key in keyof Services]: Services[Key] extends ICondition ? Key : never;
}[keyof Services];

/** Leaves parts of a screen out unless a condition holds when it loads, such as whether the store sells anything. */
export class ConditionalActiveStateComponent extends Component {
  /** Names the service. */
  condition!: ConditionKey;
  nodes: readonly Node[] = [];
  buttons: readonly Button[] = [];

  override onLoad(): void {
    const isActive = Inject(this, this.condition).check();
    for (const node of this.nodes) node.active = isActive;
    for (const button of this.buttons) button.enabled = isActive;
  }
}
