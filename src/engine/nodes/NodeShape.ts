import { Matrix } from 'pixi.js';
import { ORIGIN, type Rect, type Vec2 } from '../geometry';
import { NodeEvents } from './NodeEvents';
import type { NodeView } from './NodeView';

/** Something that depends on the size, anchor and colour of a node, like its picture. */
export interface Drawing {
  fit(): void;
}

/** Arranges the children of a node, see `Layout`. */
export interface Arranger {
  rearrange(): void;
}

const NOTHING: readonly never[] = [];

/** Position, size and colour of a node. Its origin is its anchor point, and y points up. */
export abstract class NodeShape extends NodeEvents {
  /** The PixiJS container of the node, for filters and own drawings. It uses design units, with y up. */
  abstract readonly view: NodeView;
  abstract readonly parent: NodeShape | null;
  abstract readonly children: readonly NodeShape[];
  abstract readonly active: boolean;

  arranger: Arranger | null = null;
  #scaleX = 1;
  #scaleY = 1;
  #angle = 0;
  #width = 0;
  #height = 0;
  #anchorX = 0.5;
  #anchorY = 0.5;
  #opacity = 255;
  #color = 0xffffff;
  #drawings: readonly Drawing[] = NOTHING;

  get x(): number {
    return this.view.x;
  }

  set x(value: number) {
    if (value === this.view.x) return;
    this.view.x = value;
    this.emit('position');
  }

  get y(): number {
    return this.view.y;
  }

  set y(value: number) {
    if (value === this.view.y) return;
    this.view.y = value;
    this.emit('position');
  }

  get position(): Vec2 {
    return { x: this.view.x, y: this.view.y };
  }

  set position({ x, y }: Vec2) {
    if (x === this.view.x && y === this.view.y) return;
    this.view.position.set(x, y);
    this.emit('position');
  }

  get scaleX(): number {
    return this.#scaleX;
  }

  set scaleX(value: number) {
    this.setScale(value, this.#scaleY);
  }

  get scaleY(): number {
    return this.#scaleY;
  }

  set scaleY(value: number) {
    this.setScale(this.#scaleX, value);
  }

  /** Returns the scale of the x axis, but sets both. */
  get scale(): number {
    return this.#scaleX;
  }

  set scale(value: number) {
    this.setScale(value, value);
  }

  /** Sets both axes with a single "scale" event. */
  setScale(x: number, y: number): void {
    if (x === this.#scaleX && y === this.#scaleY) return;
    this.#scaleX = x;
    this.#scaleY = y;
    this.view.scale.set(x, y);
    this.emit('scale');
  }

  /** Degrees, counter-clockwise. */
  get angle(): number {
    return this.#angle;
  }

  set angle(value: number) {
    if (value === this.#angle) return;
    this.#angle = value;
    this.view.angle = value;
    this.emit('rotation');
  }

  get width(): number {
    return this.#width;
  }

  set width(value: number) {
    this.setSize(value, this.#height);
  }

  get height(): number {
    return this.#height;
  }

  set height(value: number) {
    this.setSize(this.#width, value);
  }

  /** Sets both with a single "size" event. */
  setSize(width: number, height: number): void {
    if (width === this.#width && height === this.#height) return;
    this.#width = width;
    this.#height = height;
    this.#fit();
    this.parent?.arranger?.rearrange();
    this.emit('size');
  }

  get anchorX(): number {
    return this.#anchorX;
  }

  set anchorX(value: number) {
    this.setAnchor(value, this.#anchorY);
  }

  get anchorY(): number {
    return this.#anchorY;
  }

  set anchorY(value: number) {
    this.setAnchor(this.#anchorX, value);
  }

  /** Sets both with a single "anchor" event. */
  setAnchor(x: number, y: number): void {
    if (x === this.#anchorX && y === this.#anchorY) return;
    this.#anchorX = x;
    this.#anchorY = y;
    this.#fit();
    this.parent?.arranger?.rearrange();
    this.emit('anchor');
  }

  /** 0 to 255. It is multiplied with that of all ancestors. */
  get opacity(): number {
    return this.#opacity;
  }

  set opacity(value: number) {
    this.#opacity = value;
    this.view.alpha = value / 255;
  }

  /** 0xRRGGBB. It applies to the node's own picture or label, not to its children. */
  get color(): number {
    return this.#color;
  }

  set color(value: number) {
    if (value === this.#color) return;
    this.#color = value;
    this.#fit();
  }

  /** Adds a drawing, whose `fit` is called when size, anchor or colour of the node change. */
  addDrawing(drawing: Drawing): void {
    this.#drawings = [...this.#drawings, drawing];
  }

  /** Whether a drawing is the lowest of the node, or would be if it were added now. */
  isLowest(drawing: Drawing): boolean {
    return (this.#drawings[0] ?? drawing) === drawing;
  }

  removeDrawing(drawing: Drawing): void {
    this.#drawings = this.#drawings.filter((other) => other !== drawing);
  }

  #fit(): void {
    for (const drawing of this.#drawings) drawing.fit();
  }

  /** Converts this node's coordinates to those of the world, whose origin is the lower left of the visible area. */
  toWorld({ x, y }: Vec2 = ORIGIN): Vec2 {
    const { x: worldX, y: worldY } = this.worldMatrix().apply({ x, y });
    return { x: worldX, y: worldY };
  }

  /** Converts world coordinates to this node's. Scales of 0 count as 1, see `placeIn`. */
  toLocal(world: Vec2): Vec2 {
    const { x, y } = this.#matrixToRoot(true).applyInverse(world);
    return { x, y };
  }

  /**
   * Converts a point of this node, or its origin, to the coordinates of another node. Scales of 0 count as 1: within a
   * window that is about to grow, the result is the position that is right when it has grown.
   */
  placeIn(other: NodeShape, point: Vec2 = ORIGIN): Vec2 {
    const { x, y } = other.#matrixToRoot(true).applyInverse(this.#matrixToRoot(true).apply(point));
    return { x, y };
  }

  worldScale(): Vec2 {
    const { a, d } = this.worldMatrix();
    return { x: a, y: d };
  }

  /** Converts this node's coordinates to those of the world, which do not depend on cameras. */
  worldMatrix(): Matrix {
    return this.#matrixToRoot(false);
  }

  /** `isGrown`: scales of 0 count as 1. */
  #matrixToRoot(isGrown: boolean): Matrix {
    const matrix = new Matrix();
    this.#prependTo(matrix, isGrown);
    for (let above = this.parent; above; above = above.parent) above.#prependTo(matrix, isGrown);
    return matrix;
  }

  /** The node's own rectangle in its parent's coordinates. */
  box(): Rect {
    return this.#bounds(this.#matrix());
  }

  /** The smallest rectangle of the world that contains the node and its active descendants. */
  worldBox(): Rect {
    return this.#joinedBox(this.worldMatrix());
  }

  #joinedBox(world: Matrix): Rect {
    let box = this.#bounds(world);
    for (const child of this.children)
      if (child.active) box = join(box, child.#joinedBox(child.#matrix().prepend(world)));
    return box;
  }

  #matrix(): Matrix {
    const matrix = new Matrix();
    this.#prependTo(matrix);
    return matrix;
  }

  #prependTo(matrix: Matrix, isGrown = false): void {
    const { x, y, rotation } = this.view;
    const least = isGrown ? 1 : 0;
    matrix.scale(this.#scaleX || least, this.#scaleY || least);
    if (rotation !== 0) matrix.rotate(rotation);
    matrix.translate(x, y);
  }

  #bounds(matrix: Matrix): Rect {
    const left = -this.#anchorX * this.#width;
    const bottom = -this.#anchorY * this.#height;
    const { a, b, c, d } = matrix;
    const corner = matrix.apply({ x: left, y: bottom });
    const [alongX, alongY] = [a * this.#width, b * this.#width];
    const [upX, upY] = [c * this.#height, d * this.#height];
    return {
      x: corner.x + Math.min(0, alongX) + Math.min(0, upX),
      y: corner.y + Math.min(0, alongY) + Math.min(0, upY),
      width: Math.abs(alongX) + Math.abs(upX),
      height: Math.abs(alongY) + Math.abs(upY),
    };
  }
}

function join(a: Rect, b: Rect): Rect {
  const [x, y] = [Math.min(a.x, b.x), Math.min(a.y, b.y)];
  return {
    x,
    y,
    width: Math.max(a.x + a.width, b.x + b.width) - x,
    height: Math.max(a.y + a.height, b.y + b.height) - y,
  };
}
