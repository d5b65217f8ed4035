import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import type { MapTarget, ObjectMetaModule, ObjectState } from '../../meta-game/house/ObjectMetaModule';
import { MapPlaces } from './MapPlaces';
import type { MapPlacesOptions } from './MapPlaces';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    MapObject: ObjectPresenter;
  }
}

export interface ObjectPresenterOptions extends Pick<MapPlacesOptions, 'mapManager'> {
  /** The map: what moves is a child of it, or of the point where it stands. */
  readonly parent: Node;
  readonly objects: Pick<ObjectMetaModule, 'getObjects'>;
  /** An empty node stands for what has no look. */
  readonly create: (key: string) => Node;
}

interface MapObject {
  readonly node: Node;
  /** What it faces. */
  facing?: MapTarget | string | undefined;
}

/** Out of sight, until it is told where to go. */
const NOWHERE: Vec2 = { x: -5000, y: 5000 };
const FADE = 0.4;
/** It is saved among the objects, but nobody sees it. */
const CAMERA = 'camera';

/** People and vehicles on the map. Their pictures look to the left. */
export class ObjectPresenter implements Presenter {
  readonly places: MapPlaces;
  readonly #options: ObjectPresenterOptions;
  readonly #objects = new Map<string, MapObject>();

  constructor(options: ObjectPresenterOptions) {
    this.#options = options;
    this.places = new MapPlaces({ mapManager: options.mapManager, getObject: (key) => this.get(key) });
  }

  /** Everybody is where the player has left them. */
  async init(): Promise<void> {
    const saved = Object.entries(this.#options.objects.getObjects());
    const moving = saved.filter(([key]) => key !== CAMERA);
    for (const [key] of moving) this.#spawn(key);
    await Promise.all(moving.map(([key, state]) => this.#restore(key, state)));
  }

  get(key: string): Node | null {
    return this.#objects.get(key)?.node ?? null;
  }

  async spawn(key: string): Promise<Node> {
    return this.#spawn(key).node;
  }

  async hide(key: string): Promise<void> {
    this.get(key)?.detach();
    this.#objects.delete(key);
  }

  /** Without a duration, it vanishes and appears in the other place. */
  async move(key: string, point?: MapTarget, duration = 0): Promise<void> {
    const object = this.#need(key);
    const { node } = object;
    const jumps = duration === 0 && point !== undefined && this.#isElsewhere(node, point);
    if (jumps && node.opacity > 0) await node.run(to(FADE, { opacity: 0 }, easings.quadInOut)).done;
    await this.#place(key, node, point, duration);
    if (object.facing) this.#face(key, object);
    if (jumps) await node.run(to(FADE, { opacity: 255 }, easings.quadInOut)).done;
  }

  /** Whoever is on the way turns when they arrive. */
  async rotate(key: string, target?: MapTarget | string): Promise<void> {
    const object = this.#need(key);
    object.facing = target;
    if (object.node.countRuns() === 0) this.#face(key, object);
  }

  #need(key: string): MapObject {
    return this.#objects.get(key) ?? this.#spawn(key);
  }

  #spawn(key: string): MapObject {
    const { parent, create } = this.#options;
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
    await this.#place(key, object.node, point, 0);
    await this.rotate(key, rotate);
  }

  #isElsewhere(node: Node, point: MapTarget): boolean {
    const [here, there] = [node.toWorld(), this.places.getPosition(point)];
    return there !== null && (here.x !== there.x || here.y !== there.y);
  }

  /** It becomes a child of the point, so that it stands among the things there and not before them. */
  async #place(key: string, node: Node, point: MapTarget | undefined, duration: number): Promise<void> {
    if (!point) return;
    const parent = this.places.getNode(point);
    if (parent && parent !== node.parent) {
      parent.active = true;
      node.moveTo(parent);
    }
    const place = this.#placeBeside(node, point);
    if (!place) return console.warn(`Not found move for "${key}" to ${JSON.stringify(point)}`);
    node.zIndex = -Math.ceil(place.y);
    if (node.x === place.x && node.y === place.y) return;
    if (duration > 0) await node.run(to(duration, { x: place.x, y: place.y }, easings.sineInOut)).done;
    else node.position = place;
  }

  /** A place in the coordinates of the node's parent. */
  #placeBeside(node: Node, place: MapTarget | string): Vec2 | null {
    const world = this.places.getPosition(place);
    return world && (node.parent?.toLocal(world) ?? null);
  }

  #face(key: string, { node, facing }: MapObject): void {
    const width = Math.abs(node.scaleX);
    const place = facing === undefined ? node.position : this.#placeBeside(node, facing);
    if (place) node.scaleX = place.x > node.x ? -width : width;
    else console.warn(`Not found rotate for "${key}" to ${JSON.stringify(facing)}`);
  }
}
