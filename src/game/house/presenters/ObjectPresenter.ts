import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import type { Vec2 } from '#engine/geometry';
import { MAX_Z, type Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { tree } from '#engine/scenes/tree';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import { isPerson } from '../figures/heroine';
import type { MapTarget, ObjectMetaModule, ObjectState } from '../modules/ObjectMetaModule';
import type { MapPlacesOptions } from './MapPlaces';
import { MapPlaces } from './MapPlaces';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    MapObject: ObjectPresenter;
  }
}

export interface ObjectPresenterOptions extends Omit<MapPlacesOptions, 'getObject'> {
  /** The map's node. An object is a child of it, or of the point at which it stands. */
  readonly parent: Node;
  readonly objects: Pick<ObjectMetaModule, 'getObjects'>;
  /** Builds the node of an object; an empty one if the object has no picture. */
  readonly create: (key: string) => Node;
  /** Loads what the node is made of. */
  readonly load: (key: string) => Promise<void>;
}

interface MapObject {
  readonly node: Node;
  /** Where it stands. */
  point?: MapTarget;
  /** The point or object that it looks at. */
  facing?: MapTarget | string | undefined;
}

/** New objects wait here, out of sight, until they get a place. */
const NOWHERE: Vec2 = { x: -5000, y: 5000 };
const FADE = 0.4;
/** Two people who stand closer hide one another. */
const NEAR = { aside: 70, behind: 110 };
/** Begins the keys of those who only come in crowds. */
const CROWD = 'npc-';
/** Passes above all things, but not above the night. */
const PLANE = 'plane';
/** The camera's position is saved with the objects, but has no node. */
const CAMERA = 'camera';

/** People and vehicles on the map. Their pictures look to the left. */
export class ObjectPresenter implements Presenter {
  readonly places: MapPlaces;
  readonly #options: ObjectPresenterOptions;
  readonly #objects = new Map<string, MapObject>();
  #isReleased = false;

  constructor(options: ObjectPresenterOptions) {
    this.#options = options;
    this.places = new MapPlaces({ ...options, getObject: (key) => this.get(key) });
  }

  /** Everybody is where the player has left them. */
  async init(): Promise<void> {
    const saved = Object.entries(this.#options.objects.getObjects());
    const moving = saved.filter(([key]) => key !== CAMERA);
    for (const [key] of moving) this.#spawn(key);
    await Promise.all(moving.map(([key, state]) => this.#restore(key, state)));
  }

  /** Whoever is still on the way has nowhere to go. */
  release(): void {
    this.#isReleased = true;
  }

  get(key: string): Node | null {
    return this.#objects.get(key)?.node ?? null;
  }

  /** All of the story and of the town who are there, and whoever flies the plane. */
  getPeople(): readonly Node[] {
    const people = [...this.#objects].filter(
      ([key]) => isPerson(key) || key.startsWith(CROWD) || key === PLANE,
    );
    return people.map(([, { node }]) => node);
  }

  /** Whoever is there already stays where they are. */
  async spawn(key: string): Promise<Node> {
    const { load, create } = this.#options;
    if (this.#objects.has(key)) return this.#need(key).node;
    const isLoaded = await load(key).then(
      () => true,
      (error: unknown) => console.warn(`Cannot come: ${key}`, error),
    );
    return this.#spawn(key, isLoaded ? create : (name) => tree(name)).node;
  }

  async hide(key: string): Promise<void> {
    this.get(key)?.detach();
    this.#objects.delete(key);
  }

  /** Without a duration, the object fades out and appears at the new place. */
  async move(key: string, point?: MapTarget, duration = 0): Promise<void> {
    const object = this.#need(key);
    const { node } = object;
    const jumps = duration === 0 && point !== undefined && this.#isElsewhere(node, point);
    if (jumps && node.opacity > 0) await node.run(to(FADE, { opacity: 0 }, easings.quadInOut)).done;
    await this.#place(key, object, point, duration);
    if (object.facing) this.#face(key, object);
    if (jumps) this.#clearWay(key, object);
    if (jumps) await node.run(to(FADE, { opacity: 255 }, easings.quadInOut)).done;
  }

  /** An object that is moving turns when it arrives. */
  async rotate(key: string, target?: MapTarget | string): Promise<void> {
    const object = this.#need(key);
    object.facing = target;
    if (object.node.countRuns() === 0) this.#face(key, object);
  }

  #need(key: string): MapObject {
    return this.#objects.get(key) ?? this.#spawn(key);
  }

  #spawn(key: string, create = this.#options.create): MapObject {
    const { parent } = this.#options;
    const object: MapObject = { node: create(key) };
    this.#objects.set(key, object);
    parent.addChild(object.node);
    object.node.position = NOWHERE;
    return object;
  }

  async #restore(key: string, { point, rotate, action }: ObjectState): Promise<void> {
    const object = this.#need(key);
    const controller = object.node.getComponent(AnimationControllerComponent);
    if (action && controller) inBackground(controller.run(action));
    await this.#place(key, object, point, 0);
    await this.rotate(key, rotate);
  }

  #isElsewhere(node: Node, point: MapTarget): boolean {
    const [here, there] = [node.toWorld(), this.places.getPosition(point)];
    return there !== null && (here.x !== there.x || here.y !== there.y);
  }

  /** Makes the object a child of the point, so that it is drawn among the things there, not above them. */
  async #place(
    key: string,
    object: MapObject,
    point: MapTarget | undefined,
    duration: number,
  ): Promise<void> {
    if (!point || this.#isReleased) return;
    const { node } = object;
    object.point = point;
    const parent = key === PLANE ? null : this.places.getNode(point);
    if (parent && parent !== node.parent) {
      parent.active = true;
      node.moveTo(parent);
    }
    const place = this.#placeBeside(node, point);
    if (!place) return console.warn(`Not found move for "${key}" to ${JSON.stringify(point)}`);
    node.zIndex = key === PLANE ? MAX_Z - 2 : -Math.ceil(place.y);
    if (node.x === place.x && node.y === place.y) return;
    if (duration > 0) await node.run(to(duration, { x: place.x, y: place.y }, easings.sineInOut)).done;
    else node.position = place;
  }

  /** Whoever was left at another thing, and would hide the newcomer, goes home until they have something to say. */
  #clearWay(key: string, { node, point }: MapObject): void {
    if (!isPerson(key)) return;
    const here = node.toWorld();
    for (const [other, object] of this.#objects) {
      const { node: bystander, point: place } = object;
      const there = bystander.toWorld();
      const isNear = Math.abs(there.x - here.x) < NEAR.aside && Math.abs(there.y - here.y) < NEAR.behind;
      const isComing = bystander.opacity === 0 || bystander.countRuns() > 0;
      if (other === key || !isPerson(other) || !isNear || isComing || place?.path === point?.path) continue;
      inBackground(this.#goHome(other, object));
    }
  }

  async #goHome(key: string, object: MapObject): Promise<void> {
    const { node, point } = object;
    await node.run(to(FADE, { opacity: 0 }, easings.quadInOut)).done;
    // Meanwhile they may have been called to another place.
    if (this.#objects.get(key) === object && object.point === point) await this.hide(key);
  }

  /** A place in the coordinates of the node's parent. */
  #placeBeside(node: Node, place: MapTarget | string): Vec2 | null {
    const world = this.places.getPosition(place);
    return world && (node.parent?.toLocal(world) ?? null);
  }

  #face(key: string, { node, facing }: MapObject): void {
    if (this.#isReleased) return;
    const width = Math.abs(node.scaleX);
    const place = facing === undefined ? node.position : this.#placeBeside(node, facing);
    if (place) node.scaleX = place.x > node.x ? -width : width;
    else console.warn(`Not found rotate for "${key}" to ${JSON.stringify(facing)}`);
  }
}
