import { isRecord } from '#core/data/records';
import type { EventEmitter, EventsOf } from '#core/events/EventEmitter';
import { MetaModule } from '#framework/meta-game/MetaModule';

declare module '#framework/meta-game/MetaModules' {
  interface MetaModules {
    object: ObjectMetaModule;
  }
}

/** A point of the map. `path` is the object that it belongs to, and `target` is its name there. */
export interface MapTarget {
  readonly path?: string;
  readonly target?: string;
}

/** The last place, direction and animation of a person, a vehicle or the camera. */
export interface ObjectState {
  readonly point?: MapTarget;
  /** The point or object towards which it is turned. */
  readonly rotate?: MapTarget | string;
  /** The animation that it plays. */
  readonly action?: string;
}

/** The point that the camera shows when the story begins. */
export const ARRIVAL: MapTarget = { path: 'fountain_circle', target: 'task' };
/** The state at the beginning of the story. */
const firstStates: Readonly<Record<string, ObjectState>> = { camera: { point: ARRIVAL } };

type ObjectEvent = (typeof ObjectMetaModule.Event)[keyof typeof ObjectMetaModule.Event];

/** Stores where people, vehicles and the camera are on the map. */
export class ObjectMetaModule extends MetaModule {
  declare readonly events: EventEmitter<EventsOf<typeof ObjectMetaModule> | ObjectEvent>;
  static readonly Event = {
    ChangePoint: 'ObjectMetaModule.Event.ChangePoint',
    ChangeRotate: 'ObjectMetaModule.Event.ChangeRotate',
    ChangeAction: 'ObjectMetaModule.Event.ChangeAction',
  } as const;

  #objects = firstStates;

  override async init(saved?: unknown): Promise<void> {
    if (isRecord(saved)) this.#objects = saved as typeof firstStates;
  }

  override serialize(): Readonly<Record<string, ObjectState>> {
    return this.#objects;
  }

  getObjects(): Readonly<Record<string, ObjectState>> {
    return this.#objects;
  }

  getObject(key: string): ObjectState | null {
    return Object.hasOwn(this.#objects, key) ? this.#objects[key]! : null;
  }

  /** Moves the object to the point, if one is given. In any case, it clears the direction. */
  changePoint(key: string, point?: MapTarget): void {
    const { Event } = ObjectMetaModule;
    if (point) this.#change(key, { point }, Event.ChangePoint);
    this.#change(key, { rotate: undefined }, Event.ChangeRotate);
  }

  changeRotate(key: string, rotate?: MapTarget | string): void {
    if (rotate) this.#change(key, { rotate }, ObjectMetaModule.Event.ChangeRotate);
  }

  /** Does nothing for an object that is not on the map. */
  changeAction(key: string, action?: string): void {
    if (action && this.getObject(key)) this.#change(key, { action }, ObjectMetaModule.Event.ChangeAction);
  }

  create(key: string): void {
    if (!this.getObject(key)) this.#change(key, {});
  }

  remove(key: string): void {
    const { [key]: _, ...others } = this.#objects;
    this.#objects = others;
    this.emitChange();
  }

  override async reset(): Promise<void> {
    this.#objects = {};
    this.emitChange();
    await super.reset();
  }

  #change(key: string, change: ObjectState, event?: ObjectEvent): void {
    const { [key]: before, ...others } = this.#objects;
    const object = { ...before, ...change };
    // Whoever has changed last comes last: of two who would hide each other, `ObjectPresenter` lets the later one stay.
    this.#objects = { ...others, [key]: object };
    this.emitChange();
    if (event) this.events.announce(event, object);
  }
}
