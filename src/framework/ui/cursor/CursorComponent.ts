import { fromScreen, toScreen } from '#engine/drawing/stage';
import { frames } from '#engine/frames';
import type { Vec2 } from '#engine/geometry';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { call, eased, seq, set, to, wait } from '#engine/runs/steps';
import { screen } from '#engine/screen';

const MOVE = 'move';
const FADE = 'fade';

const isThere = (node: Node) => node.isValid && node.activeInHierarchy;

/**
 * A pointer that shows the player what to touch, or where to drag something. It is hidden while the player drags one of
 * its input targets. Times are in seconds.
 */
export class CursorComponent extends Component {
  /** The time from one place of the path to the next. */
  moveDuration = 1;
  fadeDuration = 0.125;
  /** The time between two rounds of the path, and before the cursor appears. */
  waitDuration = 0.5;

  #path: readonly (readonly Node[])[] = [];
  #input: readonly Node[] = [];
  #watched: readonly Node[] = [];
  #repeatForever = true;
  #hideOnTouchStart = false;
  /** Whether the cursor is hidden only while the player drags something. */
  #isAside = false;
  #defaultScale = 1;
  #cancelShow: (() => void) | null = null;
  #cancelHide: (() => void) | null = null;
  #unlisten = (): void => {};

  override onLoad(): void {
    this.#defaultScale = this.node.scale;
    this.#disappear();
    // When the phone is turned, all places change with the next layout.
    this.#unlisten = screen.on('resize', () =>
      frames.after(0, () => this.node.active && this.#point(), this),
    );
  }

  override onDestroy(): void {
    this.#unlisten();
  }

  /** Shows the cursor after a delay, for some time or, without a duration, until it is hidden. */
  show(animate = true, duration = 0, delay = this.waitDuration): void {
    this.#rest();
    this.#isAside = false;
    this.#cancelShow = frames.after(delay, () => this.#appear(animate, duration), this);
  }

  hide(animate = true): void {
    this.#rest();
    this.#watch([]);
    if (!animate || !this.node.activeInHierarchy) return this.#disappear();
    // `done` would not do: it also resolves when a new call of `show` has stopped the run.
    this.node.run(
      seq(
        this.#fade(0),
        call(() => this.#disappear()),
      ),
      FADE,
    );
  }

  /**
   * Sets the path of the cursor: each place is the middle of some nodes. Places without nodes are left out. This
   * setting and those below take effect at the next call of `show`.
   */
  setMovePath(path: readonly (readonly Node[])[]): void {
    this.#path = path;
  }

  /** Sets the nodes that the player should touch or drag. */
  setInputTargets(nodes: readonly Node[] = []): void {
    this.#input = nodes;
  }

  setRepeatForever(repeatForever: boolean): void {
    this.#repeatForever = repeatForever;
  }

  /** Whether the first touch of an input target hides the cursor for good. */
  setHideOnTouchStart(hideOnTouchStart: boolean): void {
    this.#hideOnTouchStart = hideOnTouchStart;
  }

  /** Without a scale, the cursor gets the one with which it was loaded. */
  setScale(scale = this.#defaultScale): void {
    this.node.scale = scale;
  }

  /** Names a gesture, for cursors that have some. */
  setState(_state: string): void {}

  setDefaultState(): void {}

  protected get repeatForever(): boolean {
    return this.#repeatForever;
  }

  /** Called each time before the cursor becomes visible. */
  protected beforeShow(): void {}

  /** Called with all places of the path, in the coordinates of its parent. */
  protected beforeMove(_places: readonly Vec2[]): void {}

  /** Called each time the cursor has become invisible. */
  protected afterHide(): void {}

  #fade(opacity: number): Step {
    return to(this.fadeDuration, { opacity }, easings.expoIn);
  }

  /** Stops all animations and timers, and leaves the cursor as it is. */
  #rest(): void {
    this.node.stopRuns(FADE);
    this.node.stopRuns(MOVE);
    this.#cancelShow?.();
    this.#cancelHide?.();
  }

  #appear(animate: boolean, duration: number): void {
    const goals = this.#goals;
    // Hides the cursor while its targets are missing or invisible.
    if ((this.#path.length > 0 && goals.length === 0) || !goals.flat().every(isThere))
      return this.#disappear();
    // An item that still flies to its place cannot be touched yet, and the cursor would point beside that place.
    if (goals.flat().some((node) => node.touchPaused)) {
      this.#cancelShow = frames.after(0, () => this.#appear(animate, duration), this);
      return;
    }
    this.node.opacity = 0;
    this.node.active = true;
    this.#watch(this.#input);
    this.beforeShow();
    if (!animate) this.node.opacity = 255;
    this.#point();
    if (animate && goals.length < 2) this.node.run(this.#fade(255), FADE);
    if (duration > 0) this.#cancelHide = frames.after(duration, () => this.hide(), this);
  }

  get #goals(): readonly (readonly Node[])[] {
    return this.#path.filter((nodes) => nodes.length > 0);
  }

  /** Moves to the present position of its goals. */
  #point(): void {
    const places = this.#goals.map((nodes) => this.#middleOf(nodes));
    this.node.stopRuns(MOVE);
    this.beforeMove(places);
    if (places[0]) this.node.position = places[0];
    if (places.length > 1) this.#travel(places);
  }

  #disappear(): void {
    this.node.opacity = 0;
    this.node.active = false;
    this.afterHide();
  }

  #middleOf(nodes: readonly Node[]): Vec2 {
    const places = nodes.map((node) => toScreen(node));
    const mean = (axis: 'x' | 'y') => places.reduce((sum, place) => sum + place[axis], 0) / places.length;
    return fromScreen(this.node.parent!, { x: mean('x'), y: mean('y') });
  }

  /** Each round looks for its goals again, since an item may have been moving to its cell. */
  #travel(goals: readonly Vec2[]): void {
    const [start, ...places] = goals;
    const again = () => (this.#goals.flat().every(isThere) ? this.#point() : this.#travel(goals));
    const round = seq(
      set({ position: start }),
      this.#fade(255),
      eased(easings.sineOut, seq(...places.map((position) => to(this.moveDuration, { position })))),
      this.#fade(0),
      wait(this.waitDuration),
      call(() => this.#repeatForever && again()),
    );
    this.node.run(round, MOVE);
  }

  /** Listens to touches on these nodes or below them, instead of earlier ones. */
  #watch(nodes: readonly Node[]): void {
    this.#isAside = false;
    for (const node of this.#watched) node.off(undefined, undefined, this);
    this.#watched = nodes;
    for (const node of nodes) {
      node.on('touch-start', this.#onStart, this, true);
      node.on('touch-move', this.#onMove, this, true);
      node.on('touch-end', this.#onEnd, this, true);
      node.on('touch-cancel', this.#onEnd, this, true);
    }
  }

  #onStart(): void {
    if (this.#hideOnTouchStart) this.hide(false);
  }

  #onMove(): void {
    if (this.#isAside) return;
    this.#isAside = true;
    this.#rest();
    this.#disappear();
  }

  #onEnd(): void {
    if (this.#isAside) this.show(false);
  }
}
