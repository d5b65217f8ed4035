import { attempt, errors, watch } from '../errors';
import { frames } from '../frames';
import { stopRuns } from '../runs/Run';
import type { Node } from './Node';
import type { NodeEvents } from './NodeEvents';
import { type ScheduleOptions, Schedules } from './Schedules';

/** A class of components that can be searched for; it may be abstract. */
export type ComponentType<T extends Component = Component> = abstract new () => T;

/** A class of components that can be added to a node. */
export interface ComponentClass<T extends Component = Component> {
  new (): T;
  readonly requires?: readonly ComponentClass[];
}

/** The parts of a component's life cycle that its node controls. */
interface Life {
  /** Sets the component's node and calls `onAttach`. */
  attach(component: Component, node: Node): void;
  load(component: Component): void;
  /** Calls `onEnable` or `onDisable` if the component's activity has changed since the last call. */
  settle(component: Component): void;
  /** Calls the remaining hooks and removes the component's schedules, listeners and runs. */
  end(component: Component): void;
  /** Remembers where the component listens, so that its listeners are removed when it is destroyed. */
  listens(component: Component, node: NodeEvents): void;
  /** Forgets a node that is destroyed. */
  forgets(component: Component, node: NodeEvents): void;
}

export let life: Life;

const starting = new Set<Component>();
const updating = new Set<Component>();

/** A part of a node that adds behaviour or draws something. */
export abstract class Component {
  /** Classes of components that are added first if the node does not have them. */
  static readonly requires?: readonly ComponentClass[];

  declare readonly node: Node;
  #enabled = true;
  #isLoaded = false;
  #isOn = false;
  #isStarted = false;
  #isDestroyed = false;
  #schedules: Schedules | null = null;
  #heard: Set<NodeEvents> | null = null;

  /** Runs once, when the node is active in the running scene for the first time. */
  onLoad?(): void | Promise<void>;
  onEnable?(): void | Promise<void>;
  /** Runs once, in the first frame after the component was enabled. */
  start?(): void | Promise<void>;
  update?(dt: number): void;
  onDisable?(): void;
  /** Runs only if `onLoad` has run. */
  onDestroy?(): void;

  /** For components of the engine: runs in `addComponent`, before the fields are set, also outside the scene. */
  protected onAttach?(): void;
  /** For components of the engine: runs when the component is destroyed, even if `onLoad` has never run. */
  protected onRelease?(): void;

  static {
    life = {
      attach(component, node) {
        (component as { node: Node }).node = node;
        component.onAttach?.();
      },
      load(component) {
        if (component.#isLoaded || component.#isDestroyed) return;
        component.#isLoaded = true;
        if (component.onLoad) attempt(component.onLoad, component);
      },
      settle(component) {
        const on = component.#isLoaded && component.isActive;
        if (on === component.#isOn) return;
        component.#isOn = on;
        if (component.#schedules) component.#schedules.isAwake = on;
        if (on) {
          if (component.start || component.update) starting.add(component);
          if (component.onEnable) attempt(component.onEnable, component);
        } else {
          starting.delete(component);
          updating.delete(component);
          if (component.onDisable) attempt(component.onDisable, component);
        }
      },
      end(component) {
        if (component.#isDestroyed) return;
        component.#isDestroyed = true;
        life.settle(component);
        if (component.#isLoaded && component.onDestroy) attempt(component.onDestroy, component);
        component.onRelease?.();
        component.#schedules?.remove();
        for (const node of component.#heard ?? []) node.dismiss(component);
        stopRuns(component);
      },
      listens(component, node) {
        (component.#heard ??= new Set()).add(node);
      },
      forgets(component, node) {
        component.#heard?.delete(node);
      },
    };

    frames.on('start', () => {
      // A copy of the set: components that a `start` hook enables are started in the next frame.
      if (starting.size === 0) return;
      for (const component of [...starting]) {
        if (!starting.delete(component)) continue;
        if (component.update) updating.add(component);
        if (component.#isStarted) continue;
        component.#isStarted = true;
        if (component.start) attempt(component.start, component);
      }
    });

    frames.on('update', (dt) => {
      for (const component of updating) {
        try {
          watch(component.update!(dt));
        } catch (error) {
          errors.report(error);
        }
      }
    });
  }

  get enabled(): boolean {
    return this.#enabled;
  }

  set enabled(value: boolean) {
    if (value === this.#enabled) return;
    this.#enabled = value;
    life.settle(this);
  }

  get isValid(): boolean {
    return !this.#isDestroyed && this.node.isValid;
  }

  /** Whether it is enabled and its node is active in the hierarchy. */
  get isActive(): boolean {
    return this.#enabled && !this.#isDestroyed && this.node.activeInHierarchy;
  }

  /** Destroys this component, but not its node. */
  destroy(): void {
    this.node.removeComponent(this);
  }

  /**
   * Calls `fn` every `interval` seconds, or every frame if that is 0, with the seconds since its last call. While the
   * component is inactive, no time passes. Scheduling a function again replaces its schedule.
   */
  schedule(fn: (dt: number) => unknown, interval: number, options: ScheduleOptions = {}): void {
    if (!this.isValid) return;
    if (!this.#schedules) {
      this.#schedules = new Schedules(this);
      this.#schedules.isAwake = this.#isOn;
    }
    this.#schedules.add(fn, interval, options);
  }

  /** Calls `fn` once after `delay` seconds, in the next frame at the earliest. */
  scheduleOnce(fn: (dt: number) => unknown, delay: number): void {
    this.schedule(fn, delay, { times: 1 });
  }

  /** Ends the schedule of a function, or all schedules of this component. */
  unschedule(fn?: (dt: number) => unknown): void {
    this.#schedules?.remove(fn);
  }
}
