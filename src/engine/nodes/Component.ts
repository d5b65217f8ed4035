import { attempt, errors, watch } from '../errors';
import { frames } from '../frames';
import { stopRuns } from '../runs/Run';
import type { Listeners } from './Listeners';
import type { Node } from './Node';
import { type ScheduleOptions, Schedules } from './Schedules';

/** What can be looked for on a node: any class of components, abstract ones included. */
export type ComponentType<T extends Component = Component> = abstract new () => T;

/** What can be added to a node. */
export interface ComponentClass<T extends Component = Component> {
  new (): T;
  readonly requires?: readonly ComponentClass[];
}

/** The part of a component's life that its node directs. */
interface Life {
  /** Gives the component its node and lets it put its picture there. */
  attach(component: Component, node: Node): void;
  load(component: Component): void;
  /** Runs the enable or disable hook that is due, if one is. */
  settle(component: Component): void;
  /** The destroy hook, after the disable hook where that is still due; nothing of the component is left. */
  end(component: Component): void;
  /** Has the component's end drop what it listens to. */
  listens(component: Component, listeners: Listeners): void;
}

export let life: Life;

const starting = new Set<Component>();
const updating = new Set<Component>();

/** A piece of behaviour or of the picture on a node. */
export abstract class Component {
  /** Added first when the node lacks them. */
  static readonly requires?: readonly ComponentClass[];

  declare readonly node: Node;
  #enabled = true;
  #isLoaded = false;
  #isOn = false;
  #isStarted = false;
  #isDestroyed = false;
  #schedules: Schedules | null = null;
  #heard: Set<Listeners> | null = null;

  /** Runs once, in the call that first makes the node active in the running scene. */
  onLoad?(): void | Promise<void>;
  onEnable?(): void | Promise<void>;
  /** Runs once, in the first frame after the component was enabled. */
  start?(): void | Promise<void>;
  update?(dt: number): void;
  onDisable?(): void;
  /** Runs only after an `onLoad`. */
  onDestroy?(): void;

  /** For components of the engine: the node is known, the fields are not set yet, the scene may be far away. */
  protected onAttach?(): void;
  /** For components of the engine: the very end, whether or not the component was ever loaded. */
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
        for (const listeners of component.#heard ?? []) listeners.remove(undefined, undefined, component);
        stopRuns(component);
      },
      listens(component, listeners) {
        (component.#heard ??= new Set()).add(listeners);
      },
    };

    frames.on('start', () => {
      // Not a walk of the live set: what a start hook brings about starts with the next frame.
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

  /** Enabled, on a node that is active in the hierarchy. */
  get isActive(): boolean {
    return this.#enabled && !this.#isDestroyed && this.node.activeInHierarchy;
  }

  /** Destroys this component alone. */
  destroy(): void {
    this.node.removeComponent(this);
  }

  /**
   * Calls `fn` with the seconds since its last call, every `interval` seconds, 0 being every frame. The time
   * stands still while the component is not active. Scheduling a function again replaces its schedule.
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

  /** Without a function, all schedules of this component end. */
  unschedule(fn?: (dt: number) => unknown): void {
    this.#schedules?.remove(fn);
  }
}
