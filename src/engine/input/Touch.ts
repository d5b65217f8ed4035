import { fromScreen } from '../drawing/stage';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import type { Node } from '../nodes/Node';

/** A touch that has moved further along an axis, in design units, is a drag and not a tap. */
const SLOP = 10;
/** Touches belong to one rhythm if they begin within these design units and seconds of each other. */
const RHYTHM = { distance: 60, pause: 0.6 };

/** A node and all its ancestors, up to the root. */
export type Path = readonly [target: Node, ...ancestors: Node[]];

export function pathOf(target: Node): Path {
  const path: [Node, ...Node[]] = [target];
  for (let node = target.parent; node; node = node.parent) path.push(node);
  return path;
}

/** A finger on the screen, or the mouse with its main button down. Positions are design units from the lower left. */
export class Touch {
  readonly id: number;
  #start: Readonly<Vec2>;
  #previous: Readonly<Vec2>;
  #location: Readonly<Vec2>;
  /** The nodes that get the touch's events. It stays the same until the end, even if the tree changes. */
  path: Path;
  /** Whether another node has taken the touch over from the one that was touched. */
  isClaimed = false;
  /** Resolves when the finger has left the screen, even if a listener has stopped the event. */
  readonly released: Promise<void>;
  /** Called by `input`. */
  release!: () => void;
  /** When it began, in frame time. */
  readonly begunAt = frames.time;
  /** Seconds since the touch before it in the same rhythm. */
  readonly pause: number = Infinity;
  /** When the rhythm began. */
  readonly rhythmAt: number = this.begunAt;
  /** When a touch of this rhythm last pressed a button, in frame time. Set by `Button`. */
  pressedAt = -Infinity;

  constructor(id: number, start: Vec2, path: Path, last: Touch | null = null) {
    this.id = id;
    this.#start = this.#previous = this.#location = start;
    this.path = path;
    this.released = new Promise((resolve) => (this.release = resolve));
    if (!last) return;
    const distance = Math.hypot(start.x - last.start.x, start.y - last.start.y);
    const pause = this.begunAt - last.begunAt;
    if (distance > RHYTHM.distance || pause > RHYTHM.pause) return;
    this.pause = pause;
    this.rhythmAt = last.rhythmAt;
    this.pressedAt = last.pressedAt;
  }

  get target(): Node {
    return this.path[0];
  }

  get start(): Readonly<Vec2> {
    return this.#start;
  }

  get location(): Readonly<Vec2> {
    return this.#location;
  }

  /** The position at the previous event. */
  get previous(): Readonly<Vec2> {
    return this.#previous;
  }

  get delta(): Vec2 {
    return { x: this.#location.x - this.#previous.x, y: this.#location.y - this.#previous.y };
  }

  /** Whether it has moved too far for a tap. Axes that are false do not count. */
  isDrag({ horizontal = true, vertical = true } = {}): boolean {
    const passes = (a: number, b: number) => Math.abs(a - b) > SLOP;
    const { start, location } = this;
    return (horizontal && passes(start.x, location.x)) || (vertical && passes(start.y, location.y));
  }

  /** Called by `input`. */
  moveTo(location: Vec2): void {
    this.#previous = this.#location;
    this.#location = location;
  }

  /** Called by `input` when the canvas has changed under a resting finger: that is no movement. */
  settle({ x, y }: Vec2): void {
    const shift = { x: x - this.#location.x, y: y - this.#location.y };
    if (shift.x === 0 && shift.y === 0) return;
    const shifted = (point: Vec2) => ({ x: point.x + shift.x, y: point.y + shift.y });
    this.#start = shifted(this.#start);
    this.#previous = shifted(this.#previous);
    this.#location = { x, y };
  }

  /** The finger's position in the node's coordinates. */
  at(node: Node): Vec2 {
    return fromScreen(node, this.location);
  }
}
