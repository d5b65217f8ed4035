import { fromScreen } from '../drawing/stage';
import type { Vec2 } from '../geometry';
import type { Node } from '../nodes/Node';

/** Design units along one axis after which a touch is no longer a tap. */
const SLOP = 10;

/** From a target up to its root. */
export type Path = readonly [target: Node, ...ancestors: Node[]];

export function pathOf(target: Node): Path {
  const path: [Node, ...Node[]] = [target];
  for (let node = target.parent; node; node = node.parent) path.push(node);
  return path;
}

/** A finger on the screen, or the mouse with its main button down. Places are design units from the lower left. */
export class Touch {
  readonly id: number;
  #start: Readonly<Vec2>;
  #previous: Readonly<Vec2>;
  #location: Readonly<Vec2>;
  /** Who hears of the touch until its end, whatever becomes of the tree meanwhile. */
  path: Path;
  /** Another node has taken the touch from the one that was touched. */
  isClaimed = false;
  /** Resolves when the finger has left the screen, even if nobody was let hear of it. */
  readonly released: Promise<void>;
  /** For whoever follows the finger. */
  release!: () => void;

  constructor(id: number, start: Vec2, path: Path) {
    this.id = id;
    this.#start = this.#previous = this.#location = start;
    this.path = path;
    this.released = new Promise((resolve) => (this.release = resolve));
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

  /** Where it was at the event before this one. */
  get previous(): Readonly<Vec2> {
    return this.#previous;
  }

  get delta(): Vec2 {
    return { x: this.#location.x - this.#previous.x, y: this.#location.y - this.#previous.y };
  }

  /** Whether it has gone too far for a tap, along an axis that counts. */
  isDrag({ horizontal = true, vertical = true } = {}): boolean {
    const passes = (a: number, b: number) => Math.abs(a - b) > SLOP;
    const { start, location } = this;
    return (horizontal && passes(start.x, location.x)) || (vertical && passes(start.y, location.y));
  }

  /** For whoever follows the finger. */
  moveTo(location: Vec2): void {
    this.#previous = this.#location;
    this.#location = location;
  }

  /** For whoever follows the finger: it rests, but the picture under it has got another size or place. */
  settle({ x, y }: Vec2): void {
    const shift = { x: x - this.#location.x, y: y - this.#location.y };
    if (shift.x === 0 && shift.y === 0) return;
    const shifted = (point: Vec2) => ({ x: point.x + shift.x, y: point.y + shift.y });
    this.#start = shifted(this.#start);
    this.#previous = shifted(this.#previous);
    this.#location = { x, y };
  }

  /** What is seen under the finger, in the node's space. */
  at(node: Node): Vec2 {
    return fromScreen(node, this.location);
  }
}
