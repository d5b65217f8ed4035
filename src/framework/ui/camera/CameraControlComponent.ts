import { EventEmitter } from '#core/events/EventEmitter';
import { Camera } from '#engine/drawing/Camera';
import { ORIGIN, type Vec2 } from '#engine/geometry';
import type { Touch } from '#engine/input/Touch';
import type { TouchEvent } from '#engine/input/TouchEvent';
import type { WheelTurn } from '#engine/input/WheelTurn';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { Run } from '#engine/runs/Run';
import { to } from '#engine/runs/steps';
import { CameraControl, type CameraState } from './CameraControl';
import {
  percentOf,
  ratioOf,
  usualZoom,
  zoomException,
  type ZoomExceptionSettings,
  type ZoomSettings,
} from './ZoomSettings';

const { State, Event } = CameraControl;

/** A finger that has rested for so many seconds lets go without a flick. */
const REST = 0.1;

const plus = (a: Vec2, b: Vec2, share = 1): Vec2 => ({ x: a.x + b.x * share, y: a.y + b.y * share });
const strength = ({ x, y }: Vec2) => Math.abs(x) + Math.abs(y);
/** If the range is empty, the result is its upper end. */
const within = (value: number, low: number, high: number) => Math.min(Math.max(value, low), high);

const middleOf = (node: Node): Vec2 =>
  node.toWorld({ x: node.width * (0.5 - node.anchorX), y: node.height * (0.5 - node.anchorY) });

/**
 * Moves a camera over a large node: the player with one finger, with two or with the wheel, and scripts by its methods.
 * Positions are in the coordinates of the target, which the camera's parent must share. Durations are in seconds.
 */
export class CameraControlComponent extends Component {
  static override readonly requires = [Camera];

  readonly events = new EventEmitter();

  /** The node that gets the touches; the parent of the camera's node if not given. */
  controlNode: Node | null = null;
  /** The large node over which the camera moves. */
  target: Node | null = null;
  /**
   * How far the view may go beyond each edge of the target: 0 is not at all, at 0.5 the edge can come to the middle of
   * the screen, and at 1 the target can leave it.
   */
  borderLeft = 0.5;
  borderRight = 0.5;
  /** Limits the movement down. */
  borderTop = 0.5;
  /** Limits the movement up. */
  borderBottom = 0.5;

  /** Returns the nearest point that the camera may reach, for a target that does not fill its rectangle. */
  keepWithin: (point: Vec2) => Vec2 = (point) => point;

  minZoom = usualZoom.minZoom;
  maxZoom = usualZoom.maxZoom;
  speedZoom = usualZoom.speedZoom;
  zoomExceptions: ZoomExceptionSettings = {};

  /** Whether the camera continues to move after a flick. */
  inertia = true;
  startInertiaBoundary = 15;
  stopInertiaBoundary = 5;
  braking = 20;

  #zoom = usualZoom.zoom;
  #state: CameraState = State.Idle;
  #speed: Vec2 = ORIGIN;
  /** Seconds since the finger last moved. */
  #rested = 0;
  /** The distance of two fingers at ratio 1; 0 without a second finger. */
  #pinch = 0;
  #followed: Node | null = null;

  get state(): CameraState {
    return this.#state;
  }

  get position(): Vec2 {
    return this.node.position;
  }

  /** A point beyond the borders is moved to them. */
  set position(point: Vec2) {
    this.node.position = this.#clamp(point);
    this.events.announce(Event.Move, this.position);
  }

  /** From 0, the farthest, to 100. */
  get zoom(): number {
    return this.#zoom;
  }

  set zoom(percent: number) {
    this.#zoomTo(percent);
  }

  /** Larger is closer. */
  get zoomRatio(): number {
    return this.#camera.zoomRatio;
  }

  override onLoad(): void {
    if (!this.target) throw new Error('target node not found');
    this.controlNode ??= this.node.parent;
    this.zoom = this.#settings.zoom;
    // The screen size limits the position.
    this.node.on('size', () => (this.position = this.node.position), this);
  }

  /** Listeners that were loaded after this component have missed the event of the first zoom. */
  override start(): void {
    this.events.announce(Event.Zoom, this.zoom, this.zoomRatio);
  }

  override onEnable(): void {
    this.controlNode?.on('touch-start', this.#begin, this);
    this.controlNode?.on('touch-move', this.#drag, this);
    this.controlNode?.on('touch-end', this.#end, this);
    this.controlNode?.on('touch-cancel', this.#cancel, this);
    this.controlNode?.on('wheel', this.#turn, this);
  }

  override onDisable(): void {
    this.controlNode?.off('touch-start', this.#begin, this);
    this.controlNode?.off('touch-move', this.#drag, this);
    this.controlNode?.off('touch-end', this.#end, this);
    this.controlNode?.off('touch-cancel', this.#cancel, this);
    this.controlNode?.off('wheel', this.#turn, this);
  }

  /** The speed is a distance for each frame. */
  override update(dt: number): void {
    if (this.#state === State.Control) this.#rested += dt;
    if (this.#state !== State.Inertia) return;
    this.#speed = plus(this.#speed, this.#speed, (-this.braking * dt) / 10);
    this.position = plus(this.position, this.#speed, -1);
    if (strength(this.#speed) <= this.stopInertiaBoundary) this.#rest();
  }

  /** Follows the node, beginning with its next movement. */
  followToNode(node: Node): void {
    this.#followed?.off('position', this.#follow, this);
    this.#followed = node;
    node.on('position', this.#follow, this);
    this.#enter(State.Follow);
    this.events.announce(Event.MoveStart, this.position);
  }

  stopFollow(): void {
    if (!this.#followed) return;
    this.#followed.off('position', this.#follow, this);
    this.#followed = null;
    this.#rest();
  }

  scrollToNode(node: Node, duration = 0): Promise<void> {
    return this.setWorldPosition(middleOf(node), duration);
  }

  setWorldPosition(point: Vec2, duration = 0): Promise<void> {
    return this.setPosition(this.#fromWorld(point), duration);
  }

  /** Resolves at once if the camera is there already, else with the next frame at the earliest. */
  async setPosition(point: Vec2, duration = 0): Promise<void> {
    const { x, y } = this.position;
    if (x === point.x && y === point.y) return;
    this.stopFollow();
    this.events.announce(Event.MoveStart, this.position);
    await new Run(this, to(duration, { position: point }, easings.sineInOut)).done;
    this.events.announce(Event.MoveEnd, this.position);
  }

  async setZoom(zoom: number, duration = 0): Promise<void> {
    if (zoom === this.zoom) return;
    this.events.announce(Event.ZoomStart, this.zoom, this.zoomRatio);
    await new Run(this, to(duration, { zoom }, easings.sineInOut)).done;
    this.events.announce(Event.ZoomEnd, this.zoom, this.zoomRatio);
  }

  get #camera(): Camera {
    return this.node.need(Camera);
  }

  get #settings(): ZoomSettings {
    return zoomException(this.zoomExceptions) ?? this;
  }

  /**
   * Keeps the point at the focus, an offset from the middle of the screen, in place if the borders allow it.
   */
  #zoomTo(percent: number, focus?: Vec2): void {
    const before = this.zoomRatio;
    this.#zoom = within(percent, 0, 100);
    this.#camera.zoomRatio = ratioOf(this.#zoom, this.#settings);
    if (focus) this.position = plus(this.position, focus, 1 / before - 1 / this.zoomRatio);
    this.events.announce(Event.Zoom, this.#zoom, this.zoomRatio);
  }

  #clamp({ x, y }: Vec2): Vec2 {
    const { width, height, anchorX, anchorY } = this.target!;
    const seen = { width: this.node.width / this.zoomRatio, height: this.node.height / this.zoomRatio };
    return this.keepWithin({
      x: within(
        x,
        -width * anchorX - seen.width * (this.borderLeft - 0.5),
        width * (1 - anchorX) + seen.width * (this.borderRight - 0.5),
      ),
      y: within(
        y,
        -height * anchorY - seen.height * (this.borderTop - 0.5),
        height * (1 - anchorY) + seen.height * (this.borderBottom - 0.5),
      ),
    });
  }

  #fromWorld(point: Vec2): Vec2 {
    return this.target!.toLocal(point);
  }

  #fromMiddle({ x, y }: Vec2): Vec2 {
    return { x: x - this.node.width / 2, y: y - this.node.height / 2 };
  }

  #enter(state: CameraState): void {
    this.#state = state;
    this.events.announce(Event.State, state);
  }

  #rest(): void {
    this.#enter(State.Idle);
    this.events.announce(Event.MoveEnd, this.position);
  }

  #follow(): void {
    if (this.#followed) this.position = this.#fromWorld(middleOf(this.#followed));
  }

  #begin({ touch, touches }: TouchEvent): void {
    if (others(touch, touches).length > 0) return;
    // A touch stops a map that still moves after a flick.
    this.#speed = ORIGIN;
    this.#enter(State.Control);
    this.events.announce(Event.MoveStart, this.position);
  }

  #drag({ touch, touches }: TouchEvent): void {
    // Only the first two fingers hold the map. A palm would make it jump.
    const held = touches.slice(0, 2);
    if (!held.includes(touch)) return;
    const [other] = others(touch, held);
    if (other) this.#stretch(touch, other);
    // With two fingers, the point between them moves by half of the movement of one finger.
    this.#rested = 0;
    this.#speed = plus(ORIGIN, touch.delta, (other ? 0.5 : 1) / this.zoomRatio);
    this.position = plus(this.position, this.#speed, -1);
  }

  #stretch(touch: Touch, other: Touch): void {
    const [a, b] = [touch.location, other.location];
    const distance = Math.hypot(a.x - b.x, a.y - b.y);
    if (this.#pinch > 0) {
      const middle = { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 };
      this.#zoomTo(percentOf(distance / this.#pinch, this.#settings), this.#fromMiddle(middle));
    } else this.events.announce(Event.ZoomStart, this.zoom, this.zoomRatio);
    this.#pinch = distance / this.zoomRatio;
  }

  #end({ touch, touches }: TouchEvent): void {
    if (this.#pinch > 0) {
      this.#pinch = 0;
      this.events.announce(Event.ZoomEnd, this.zoom, this.zoomRatio);
    }
    if (others(touch, touches).length > 0) return;
    const isFlick = this.#rested < REST && strength(this.#speed) > this.startInertiaBoundary;
    if (this.inertia && isFlick) return this.#enter(State.Inertia);
    this.#speed = ORIGIN;
    this.#rest();
  }

  #cancel(): void {
    this.#pinch = 0;
    this.#speed = ORIGIN;
    this.#rest();
  }

  #turn({ location, notches }: WheelTurn): void {
    if (notches === 0) return;
    // A wheel that is turned fast reports several notches at once, a touchpad many small parts of one.
    const step = within(notches, -1, 1) * this.#settings.speedZoom;
    this.#zoomTo(this.zoom + step, this.#fromMiddle(location));
  }
}

const others = (touch: Touch, touches: readonly Touch[]) => touches.filter((other) => other !== touch);
