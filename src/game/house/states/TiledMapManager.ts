import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import type { MapState } from '../modules/MapMetaModule';
import type { Entity } from '../world/entities';
import type { StateBuilder, StateHandler } from './StateHandler';

interface Point {
  readonly node: Node;
  readonly target: string | undefined;
}

const POINT = 'Point';

/** Appends to the list of a key. */
function file<T>(lists: Map<string | undefined, T[]>, key: string | undefined, value: T): void {
  const list = lists.get(key);
  if (list) list.push(value);
  else lists.set(key, [value]);
}

/** Knows by the id of an object all that shows its states, and the places around it that have a name. */
export class TiledMapManager {
  readonly #handlers = new Map<string | undefined, StateHandler[]>();
  readonly #points = new Map<string | undefined, Point[]>();
  /** What is shown now. */
  #states: MapState = {};

  /** What can change is equipped by the builder of its class. */
  constructor(private readonly stateBuilders: Readonly<Record<string, StateBuilder>>) {}

  /** Takes in a part of the map that has a class. What comes late is put into its state at once. */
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

  /** Puts objects into their states at once. */
  load(states: MapState): void {
    this.#states = { ...this.#states, ...states };
    for (const { handler, state } of this.#changes(states)) inBackground(handler.setState(state, false));
  }

  /** Plays the changes to new states, the next lower priority when all of the one above it are over. */
  async change(states: MapState): Promise<void> {
    this.#states = { ...this.#states, ...states };
    const changes = this.#changes(states);
    const priorities = [...new Set(changes.map(({ handler }) => handler.priority))].sort((a, b) => b - a);
    for (const priority of priorities) {
      const group = changes.filter(({ handler }) => handler.priority === priority);
      await Promise.all(group.map(({ handler, state }) => handler.setState(state, true)));
    }
  }

  /** Where the points of an object lie that are meant for somebody or something, in the world. */
  getPoints(id: string, target: string): Vec2[] {
    return this.getNodes(id, target).map((node) => node.toWorld());
  }

  getNodes(id: string, target: string): Node[] {
    const points = this.#points.get(id) ?? [];
    return points.filter((point) => point.target === target).map(({ node }) => node);
  }

  /** Forgets the nodes of a scene that is being left. */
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
}
