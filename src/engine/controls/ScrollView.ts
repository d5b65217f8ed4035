import { time } from '#system/time';
import { Mask } from '../drawing/Mask';
import { fromScreen } from '../drawing/stage';
import { attempt } from '../errors';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import type { Touch } from '../input/Touch';
import { TOUCH_TYPES, type TouchEvent } from '../input/TouchEvent';
import type { WheelTurn } from '../input/WheelTurn';
import { Component } from '../nodes/Component';
import { Node } from '../nodes/Node';
import { type Ease, easings } from '../runs/easings';
import { countRuns, Run, stopRuns } from '../runs/Run';
import { wait } from '../runs/steps';

/** Seconds that the content goes on moving after a flick. */
const DRIFT = 2;
/** The initial speed of the easing `expoOut` is 1 / this, in distances per duration. */
const FIRST_SPEED = 1 / (10 * Math.LN2);
/** The speed of a flick is measured over the last milliseconds of the drag. */
const MEMORY = 100;
/** Offsets that differ by less count as equal. */
const HAIR = 1e-6;

const PLAYER = 'player';

/**
 * Shows a part of a larger node, the content, which the player scrolls. The content is a child of the view's node. An
 * offset is the distance from the content's upper left corner to the view's, positive to the right and down.
 */
export class ScrollView extends Component {
  static override readonly requires = [Mask];

  horizontal = false;
  vertical = true;
  /** Called whenever the offset changes. */
  scrolled: (() => unknown)[] = [];
  #content = new Node();
  #offset: Readonly<Vec2> = { x: 0, y: 0 };
  /** The fingers that move the content. */
  readonly #fingers = new Set<Touch>();
  /** The offsets during the last `MEMORY` milliseconds of a drag. */
  #trail: readonly { offset: Readonly<Vec2>; at: number }[] = [];

  get content(): Node {
    return this.#content;
  }

  set content(content: Node) {
    for (const type of ['size', 'anchor', 'scale', 'position']) this.#content.off(type, undefined, this);
    this.#content = content;
    for (const type of ['size', 'anchor', 'scale']) content.on(type, this.#settle, this);
    content.on('position', this.#follow, this);
    this.#settle();
  }

  get offset(): Vec2 {
    return { ...this.#offset };
  }

  get maxOffset(): Vec2 {
    const { width, height } = this.#content.box();
    return { x: Math.max(0, width - this.node.width), y: Math.max(0, height - this.node.height) };
  }

  /** Whether a finger moves the content, or it still moves after a flick or a call of `scrollTo`. */
  get scrolling(): boolean {
    return this.#fingers.size > 0 || countRuns(this) > 0;
  }

  /** The offset at which a node of the content is at the upper left corner. */
  offsetOf(node: Node): Vec2 {
    const content = this.#content;
    const { x, y } = node.placeIn(content);
    return {
      x: x - node.anchorX * node.width + content.anchorX * content.width,
      y: (1 - content.anchorY) * content.height - y - (1 - node.anchorY) * node.height,
    };
  }

  /** Resolves when the offset is reached or the motion was stopped; the node then emits "scroll-ended". */
  scrollTo(offset: Vec2, seconds = 0): Promise<void> {
    this.stop();
    const end = this.#clamp(offset);
    const isGliding = seconds > 0;
    if (!isGliding) this.#place(end);
    const run = isGliding ? this.#glide(end, seconds, easings.cubicOut) : new Run(this, wait(0));
    void Promise.all([run.done, frames.nextFrame()]).then(() => this.node.emit('scroll-ended'));
    return run.done;
  }

  /** `x` from 0 (left) to 1 (right), `y` from 0 (bottom) to 1 (top). */
  scrollToPart({ x, y }: Vec2, seconds?: number): Promise<void> {
    const max = this.maxOffset;
    return this.scrollTo({ x: x * max.x, y: (1 - y) * max.y }, seconds);
  }

  /** Stops the content where it is. */
  stop(): void {
    this.#trail = [];
    stopRuns(this);
  }

  protected override onAttach(): void {
    for (const type of ['size', 'anchor']) this.node.on(type, this.#settle, this);
  }

  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.on(type, this.#hear, this, true);
    this.node.on('wheel', this.#turn, this);
    this.#settle();
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.off(type, this.#hear, this);
    this.node.off('wheel', this.#turn, this);
    stopRuns(this, PLAYER);
  }

  #hear(event: TouchEvent): void {
    const { type, touch } = event;
    if (type === 'touch-start') {
      this.stop();
      this.#remember();
    }
    if (type === 'touch-move' && !touch.isClaimed && touch.isDrag(this)) event.claim(this.node);
    if (!touch.isClaimed || touch.target !== this.node) return;
    if (type === 'touch-move') this.#drag(touch);
    else this.#drop(touch);
  }

  #drag(touch: Touch): void {
    if (!this.#fingers.has(touch)) {
      this.#fingers.add(touch);
      // A capture listener above may keep the "touch-end" from this node.
      void touch.released.then(() => this.#fingers.delete(touch));
    }
    const from = fromScreen(this.node, touch.previous);
    const to = touch.at(this.node);
    // Several fingers together move the content by their average.
    const { size } = this.#fingers;
    const { x, y } = this.#offset;
    this.#place({ x: x + (from.x - to.x) / size, y: y + (to.y - from.y) / size });
    this.#remember();
  }

  #drop(touch: Touch): void {
    this.#fingers.delete(touch);
    if (this.#fingers.size === 0) this.#flick();
  }

  #remember(): void {
    const now = time.now();
    this.#trail = [...this.#trail.filter(({ at }) => now - at < MEMORY), { offset: this.#offset, at: now }];
  }

  /** Lets the content move on at the speed of the drag, and slow down. */
  #flick(): void {
    const now = time.now();
    const first = this.#trail.find(({ at }) => now - at < MEMORY);
    this.#trail = [];
    if (!first || first.at === now) return;
    const share = (DRIFT * FIRST_SPEED) / ((now - first.at) / 1000);
    const { x, y } = this.#offset;
    const end = { x: x + (x - first.offset.x) * share, y: y + (y - first.offset.y) * share };
    this.#glide(end, DRIFT, easings.expoOut, PLAYER);
  }

  #turn(event: WheelTurn): void {
    event.stopPropagation();
    this.stop();
    const { scrollX, scrollY } = event;
    // The wheel of a plain mouse has no horizontal axis: it also scrolls lists that are horizontal only.
    const along = this.vertical ? scrollX : scrollX || scrollY;
    this.#place({ x: this.#offset.x - along, y: this.#offset.y - scrollY });
  }

  #glide(end: Vec2, seconds: number, ease: Ease, tag?: string): Run {
    const start = this.#offset;
    const between = (from: number, to: number, part: number) => from + (to - from) * part;
    const show = (at: number) => {
      const part = ease(at / seconds);
      this.#place({ x: between(start.x, end.x, part), y: between(start.y, end.y, part) });
    };
    return new Run(this, { duration: seconds, play: () => show }, tag);
  }

  /** Limits an offset to the content's bounds. Along an axis that is switched off the offset does not change. */
  #clamp({ x, y }: Vec2): Vec2 {
    const max = this.maxOffset;
    const now = this.#measure();
    const within = (value: number, end: number) => Math.max(0, Math.min(value, end));
    return { x: this.horizontal ? within(x, max.x) : now.x, y: this.vertical ? within(y, max.y) : now.y };
  }

  /** After a change of sizes: keeps the offset as far as the bounds allow. */
  #settle(): void {
    this.#place(this.#offset);
  }

  #place(offset: Vec2): void {
    const { x, y } = this.#clamp(offset);
    const now = this.#measure();
    const { position } = this.#content;
    if (Math.abs(x - now.x) > HAIR || Math.abs(y - now.y) > HAIR)
      this.#content.position = { x: position.x + now.x - x, y: position.y + y - now.y };
    this.#follow();
  }

  /** Reads the offset from the content's position, which other code may change too, such as a `Widget`. */
  #follow(): void {
    const { x, y } = this.#offset;
    this.#offset = this.#measure();
    if (x === this.#offset.x && y === this.#offset.y) return;
    for (const fn of this.scrolled) attempt(fn, undefined);
  }

  #measure(): Vec2 {
    const { x, y, height } = this.#content.box();
    const { width, height: viewHeight, anchorX, anchorY } = this.node;
    return { x: -anchorX * width - x, y: y + height - (1 - anchorY) * viewHeight };
  }
}
