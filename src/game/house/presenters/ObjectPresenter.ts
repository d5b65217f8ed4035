import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import type { Vec2 } from '#engine/geometry';
import { MAX_Z, type Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { destroySelf, seq, to } from '#engine/runs/steps';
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
  /** The node of the map. Objects are its children, or those of the point where they are. */
  readonly parent: Node;
  readonly objects: Pick<ObjectMetaModule, 'getObjects'>;
  /** Creates the node of an object. Without a picture, the node is empty. */
  readonly create: (key: string) => Node;
  /** Loads the files for the node. */
  readonly load: (key: string) => Promise<void>;
}

interface MapObject {
  readonly node: Node;
  /** The point where the object is. */
  point?: MapTarget;
  /** The point or object towards which it is turned. */
  facing?: MapTarget | string | undefined;
}

/** The position of new objects, outside of the map, until they are moved to a place. */
const NOWHERE: Vec2 = { x: -5000, y: 5000 };
const FADE = 0.4;
/** If two people are closer than this, one hides the other. */
const NEAR = { aside: 70, behind: 110 };
/** The keys of the people of the town begin with this. */
const CROWD = 'npc-';
/** The plane is drawn above all objects, but below the night. */
const PLANE = 'plane';
/** The key under which the camera's position is saved with the objects. It has no node. */
const CAMERA = 'camera';

/** Moves people and vehicles on the map. In their pictures, they look to the left. */
export class ObjectPresenter implements Presenter {
  readonly places: MapPlaces;
  readonly #options: ObjectPresenterOptions;
  readonly #objects = new Map<string, MapObject>();
  #isReleased = false;

  constructor(options: ObjectPresenterOptions) {
    this.#options = options;
    this.places = new MapPlaces({ ...options, getObject: (key) => this.get(key) });
  }

  /** Puts all people and vehicles where they were last. */
  async init(): Promise<void> {
    const saved = Object.entries(this.#options.objects.getObjects());
    const moving = saved.filter(([key]) => key !== CAMERA);
    for (const [key] of moving) this.#spawn(key);
    await Promise.all(moving.map(([key, state]) => this.#restore(key, state)));
    // Of people who would hide each other, the last one to come stays, as when they came.
    for (const [key, object] of [...this.#objects].toReversed())
      if (this.#objects.has(key)) this.#clearWay(key, object, 0);
  }

  /** Stops the placing of objects that are still moving, since their places on the map are gone. */
  release(): void {
    this.#isReleased = true;
  }

  get(key: string): Node | null {
    return this.#objects.get(key)?.node ?? null;
  }

  /** Returns the characters, the people of the town and the plane, as far as they are on the map. */
  getPeople(): readonly Node[] {
    const people = [...this.#objects].filter(
      ([key]) => isPerson(key) || key.startsWith(CROWD) || key === PLANE,
    );
    return people.map(([, { node }]) => node);
  }

  /** Returns the present node if the object is on the map already. */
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

  /** An object that is moving turns only when it arrives. */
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

  /** Makes the object a child of the point, so that it is drawn among the things there, and not above them. */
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

  /**
   * Lets other characters disappear if the new one would hide them, unless they stand at the same thing. They come back
   * when they have something to say.
   */
  #clearWay(key: string, { node, point }: MapObject, duration = FADE): void {
    if (!isPerson(key)) return;
    const here = node.toWorld();
    for (const [other, { node: bystander, point: place }] of this.#objects) {
      const there = bystander.toWorld();
      const isNear = Math.abs(there.x - here.x) < NEAR.aside && Math.abs(there.y - here.y) < NEAR.behind;
      const isComing = bystander.opacity === 0 || bystander.countRuns() > 0;
      if (other === key || !isPerson(other) || !isNear || isComing || place?.path === point?.path) continue;
      // If the story needs the character meanwhile, a new node comes.
      this.#objects.delete(other);
      bystander.run(seq(to(duration, { opacity: 0 }, easings.quadInOut), destroySelf()));
    }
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
