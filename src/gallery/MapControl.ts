import type { Camera } from '#engine/drawing/Camera';
import type { Vec2 } from '#engine/geometry';
import type { TouchEvent } from '#engine/input/TouchEvent';
import type { WheelTurn } from '#engine/input/WheelTurn';
import { Component } from '#engine/nodes/Component';

const [FARTHEST, CLOSEST] = [0.35, 2];
/** Units of the wheel that bring the map twice as close. */
const WHEEL = 500;

const between = (a: Vec2, b: Vec2): Vec2 => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const distance = (a: Vec2, b: Vec2) => Math.hypot(a.x - b.x, a.y - b.y);

/** Moves a camera with one finger, and brings it closer with two, or with the wheel. */
export class MapControl extends Component {
  camera!: Camera;
  /** How far the camera may go from the middle of the map. */
  reach: Vec2 = { x: 0, y: 0 };

  override onEnable(): void {
    this.node.on('touch-move', this.#drag, this);
    this.node.on('wheel', this.#turn, this);
  }

  override onDisable(): void {
    this.node.off('touch-move', this.#drag, this);
    this.node.off('wheel', this.#turn, this);
  }

  #drag({ touch, touches }: TouchEvent): void {
    const other = touches.find(({ id }) => id !== touch.id);
    if (!other) return this.#show(touch.previous, touch.location, 1);
    const { location: fixed } = other;
    const closer = distance(touch.location, fixed) / distance(touch.previous, fixed);
    this.#show(between(touch.previous, fixed), between(touch.location, fixed), closer);
  }

  #turn({ location, scrollY }: WheelTurn): void {
    this.#show(location, location, 2 ** (scrollY / WHEEL));
  }

  /** Moves the camera so that what is seen at `from` appears at `to`, and multiplies the zoom by `closer`. */
  #show(from: Vec2, to: Vec2, closer: number): void {
    const { camera, reach } = this;
    const seen = camera.toWorld(from);
    camera.zoomRatio = Math.max(FARTHEST, Math.min(CLOSEST, camera.zoomRatio * closer));
    const there = camera.toWorld(to);
    const { x, y } = camera.node;
    const within = (value: number, end: number) => Math.max(-end, Math.min(end, value));
    camera.node.position = {
      x: within(x + seen.x - there.x, reach.x),
      y: within(y + seen.y - there.y, reach.y),
    };
  }
}
