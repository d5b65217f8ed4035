import { GridComponent } from '../components/GridComponent';
import type { StateComponent } from '../components/StateComponent';
import type { Component } from './Component';
import type { ComponentKey } from './ComponentTypes';
import { Entity } from './Entity';
import type { Grid, Placed } from './Grid';
import type { PushedStateName, SetStateName, State, StateName } from './State';

/**
 * The root of a board. Its systems communicate through the states of the world: one system sets or pushes a state,
 * and those after it in the same pass read it.
 */
export class World extends Entity {
  // Kept in fields because every pass reads them many times.
  #stateComponent: StateComponent | null = null;
  #gridComponents: readonly GridComponent[] = [];

  constructor(type = 'world') {
    super(type);
  }

  override addComponent(key: string, component: Component): void {
    super.addComponent(key, component);
    this.#findOwn();
  }

  override removeComponent(key: string, isForNow = false): void {
    super.removeComponent(key, isForNow);
    this.#findOwn();
  }

  /** The grids whose components are enabled. */
  get grids(): readonly Grid[] {
    return this.#gridComponents.filter(({ enable }) => enable).map(({ grid }) => grid);
  }

  /** Returns the results of `Grid.placed` for all grids. */
  placed<Key extends ComponentKey>(key: Key): readonly Placed<Key>[] {
    const { grids } = this;
    return grids.length === 1 ? grids[0]!.placed(key) : grids.flatMap((grid) => grid.placed(key));
  }

  setState<Data>(name: SetStateName<Data>, data: Data): void {
    this.#states?.setState({ type: name, data });
  }

  /** Adds a record, or each record of a list, to the payload of the state. */
  pushState<Item>(name: PushedStateName<Item>, data: Item | readonly Item[]): void {
    this.#states?.pushState(name, data);
  }

  /** Sets the state if it is absent and an initial payload is given. */
  getState<Data>(name: SetStateName<Data>, initial?: Data): State<Data> | null;
  getState<Item>(name: PushedStateName<Item>): State<Item[]> | null;
  getState(name: StateName): State | null;
  getState(name: StateName, initial?: unknown): State | null {
    return this.#states?.getState(name, initial) ?? null;
  }

  /** Returns all records that were pushed in this pass. */
  pushed<Item>(name: PushedStateName<Item>): readonly Item[] {
    return this.getState(name)?.data ?? [];
  }

  /** Returns the payload as a list: all records that were pushed, or the one that was set. */
  records<Item>(name: StateName<Item>): readonly Item[] {
    return (this.#states?.getRecords(name) ?? []) as readonly Item[];
  }

  hasState(names: readonly StateName[]): boolean {
    const states = this.#states;
    return states !== null && names.some((name) => states.getState(name) !== null);
  }

  removeState(name: StateName): void {
    this.#states?.removeState(name);
  }

  resetState(): void {
    this.#states?.reset();
  }

  lockInput(): void {
    this.getComponent('input')?.lock();
  }

  unlockInput(): void {
    this.getComponent('input')?.unlock();
  }

  resetLock(): void {
    this.getComponent('input')?.resetLock();
  }

  get #states(): StateComponent | null {
    return this.#stateComponent?.enable ? this.#stateComponent : null;
  }

  #findOwn(): void {
    this.#stateComponent = this.getComponent('state');
    this.#gridComponents = this.getComponentsByClass(GridComponent);
  }
}
