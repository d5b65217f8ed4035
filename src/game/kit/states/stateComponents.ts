import type { Node } from '#engine/nodes/Node';
import { StateComponent } from './StateComponent';

const WHITE = 0xffffff;

/** Activates some nodes and deactivates others. */
export class ActiveStateComponent extends StateComponent<boolean> {
  activeNodes: readonly Node[] = [];
  inactiveNodes: readonly Node[] = [];

  protected override show(isOn: boolean): void {
    for (const node of this.activeNodes) node.active = isOn;
    for (const node of this.inactiveNodes) node.active = !isOn;
  }
}

/**
 * Gives nodes the colour for the state, or white if there is none.
 * @waiting for a card that stays on the screen, and changes colours, marks and parts with its state
 */
export class ColorStateComponent extends StateComponent<number> {
  colors: readonly number[] = [];
  /** If this list is empty, the component changes its own node. */
  targets: readonly Node[] = [];

  protected override show(index: number): void {
    const targets = this.targets.length > 0 ? this.targets : [this.node];
    for (const node of targets) node.color = this.colors[index] ?? WHITE;
  }
}

/** Activates one of several groups of nodes. If a node is in several groups, only the last one counts. */
export class NodeStateComponent extends StateComponent<number> {
  states: readonly (readonly Node[])[] = [];

  protected override show(index: number): void {
    this.states.forEach((nodes, i) => {
      for (const node of nodes) node.active = i === index;
    });
  }
}

/**
 * Passes the position of a state in a list on to another component. A state that is not in the list counts as the first
 * one.
 * @waiting for a card that stays on the screen, and changes colours, marks and parts with its state
 */
export class MappingStateComponent<State = string | null> extends StateComponent<State> {
  mapping: readonly State[] = [];
  stateComponent: StateComponent<number> | null = null;

  protected override async show(state: State): Promise<void> {
    await this.stateComponent?.setState(Math.max(0, this.mapping.indexOf(state)));
  }
}

/**
 * Passes its state on to several components.
 * @waiting for a card that stays on the screen, and changes colours, marks and parts with its state
 */
export class CompositeStateComponent<State = unknown> extends StateComponent<State> {
  stateComponents: readonly StateComponent<State>[] = [];

  override isState(state: unknown): boolean {
    return this.stateComponents.every((component) => component.isState(state));
  }

  protected override async show(state: State): Promise<void> {
    await Promise.all(this.stateComponents.map((component) => component.setState(state)));
  }
}
