import type { Texture } from 'pixi.js';
import { Sprite } from '#engine/drawing/Sprite';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import type { MapState } from '../modules/MapMetaModule';
import type { Entity } from '../world/entities';
import { ObjectStateHandler } from './ObjectStateHandler';
import type { StateBuilder, StateHandler } from './StateHandler';

interface Point {
  readonly node: Node;
  readonly target: string | undefined;
}

const POINT = 'Point';

/** Adds a value to the list of a key. */
function file<T>(lists: Map<string | undefined, T[]>, key: string | undefined, value: T): void {
  const list = lists.get(key);
  if (list) list.push(value);
  else lists.set(key, [value]);
}

/** Finds the handlers for the states of an object, and the named points around it, by the object's id. */
export class TiledMapManager {
  readonly #handlers = new Map<string | undefined, StateHandler[]>();
  readonly #points = new Map<string | undefined, Point[]>();
  /** The states that are shown at present. */
  #states: MapState = {};

  /** The builders add the components for states, by the class of a part. */
  constructor(private readonly stateBuilders: Readonly<Record<string, StateBuilder>>) {}

  /** Registers a part of the map that has a class. If it is added late, it gets its present state at once. */
  addEntity(node: Node, entity: Entity): void {
    const { id, target } = entity.properties ?? {};
    if (entity.class === POINT) {
      if (entity.properties) file(this.#points, id, { node, target });
      return;
    }
    const build = this.stateBuilders[entity.class ?? ''];
    if (!build) return console.error(`Not found builder for entity class '${entity.class}'`);
    const handler = build(node, entity);
    if (!handler) return;
    file(this.#handlers, id, handler);
    const state = id === undefined ? undefined : this.#states[id];
    if (state !== undefined) inBackground(handler.setState(state, false));
  }

  /** Sets the states of objects without an animation. */
  load(states: MapState): void {
    this.#states = { ...this.#states, ...states };
    for (const { handler, state } of this.#changes(states)) inBackground(handler.setState(state, false));
  }

  /** Plays the changes to new states. Those with a lower priority begin when all others have ended. */
  async change(states: MapState): Promise<void> {
    this.#states = { ...this.#states, ...states };
    const changes = this.#changes(states);
    const priorities = [...new Set(changes.map(({ handler }) => handler.priority))].sort((a, b) => b - a);
    for (const priority of priorities) {
      const group = changes.filter(({ handler }) => handler.priority === priority);
      await Promise.all(group.map(({ handler, state }) => handler.setState(state, true)));
    }
  }

  /** Returns the positions in the world of all points of an object with this name. */
  getPoints(id: string, target: string): Vec2[] {
    return this.getNodes(id, target).map((node) => node.toWorld());
  }

  getNodes(id: string, target: string): Node[] {
    const points = this.#points.get(id) ?? [];
    return points.filter((point) => point.target === target).map(({ node }) => node);
  }

  /**
   * Returns the picture of an object as it looks now or, if nothing is there yet, as it will look in its next state. A
   * ground has no picture. Plants around an object can have the same id, so the picture closest to its middle is taken.
   */
  getPicture(id: string): Texture | null {
    const state = this.#states[id] ?? 1;
    const [middle] = this.getPoints(id, 'camera');
    const distanceTo = ({ node }: Sprite) => {
      const { x, y } = node.toWorld();
      return middle ? Math.hypot(x - middle.x, y - middle.y) : 0;
    };
    const [closest] = [state, state + 1].flatMap((shown) =>
      this.#looksOf(id, shown).sort((a, b) => distanceTo(a) - distanceTo(b)),
    );
    return closest?.frame ?? null;
  }

  /** Removes the nodes of a scene that is being left. */
  release(): void {
    this.#handlers.clear();
    this.#points.clear();
    this.#states = {};
  }

  #changes(states: MapState): { handler: StateHandler; state: number }[] {
    return Object.entries(states).flatMap(([id, state]) =>
      state === undefined ? [] : (this.#handlers.get(id) ?? []).map((handler) => ({ handler, state })),
    );
  }

  #looksOf(id: string, state: number): Sprite[] {
    return (this.#handlers.get(id) ?? []).flatMap((handler) => {
      const look = handler instanceof ObjectStateHandler ? handler.getStateComponent(state) : null;
      return look?.node.getComponent(Sprite) ?? [];
    });
  }
}
