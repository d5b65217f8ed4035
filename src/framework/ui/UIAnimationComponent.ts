import { frames } from '#engine/frames';
import type { Vec2 } from '#engine/geometry';
import { Widget } from '#engine/layout/Widget';
import { Component } from '#engine/nodes/Component';
import { type Ease, easings, elasticInOut } from '#engine/runs/easings';
import { by, to } from '#engine/runs/steps';

const curves = {
  none: easings.linear,
  elastic: elasticInOut(1),
  sine: easings.sineInOut,
  bounce: easings.bounceInOut,
} satisfies Record<string, Ease>;

/** How an element is hidden. */
export type UIAnimationType = 'none' | 'moveOut' | 'fadeOut';
export type UIAnimationEasing = keyof typeof curves;

const HOME: Vec2 = { x: 0, y: 0 };
const FADE = 'fade';

/** Hides and shows one element of the interface with an animation. */
export class UIAnimationComponent extends Component {
  type: UIAnimationType = 'none';
  /** For "moveOut": the direction in sizes of the element, so that y = 1 moves it up by its height. */
  direction: Vec2 = { x: 0, y: 0 };
  /** For "moveOut". */
  easing: UIAnimationEasing = 'elastic';
  /** Seconds. */
  duration = 1;
  hideOnLoad = false;

  #active = true;
  #transition: Promise<void> | null = null;
  #moves = 0;
  /** How far the element is sent away. It comes back by as much. */
  #away: Vec2 = HOME;
  /** The element's alignment, which would move it back. Disabled until the element is at its place again. */
  #widget: Widget | null = null;
  #hideOnceLaidOut: (() => void) | null = null;

  /** Whether the element is shown, or on its way there. */
  get active(): boolean {
    return this.#active;
  }

  override onLoad(): void {
    if (!this.hideOnLoad) return;
    this.#active = false;
    const end = frames.beforeDrawing(() => this.#hideOnceLaidOut?.());
    this.#hideOnceLaidOut = () => {
      end();
      this.#hideOnceLaidOut = null;
      if (this.isValid) void this.#apply(0);
    };
  }

  show(duration?: number): Promise<void> {
    return this.run(true, duration);
  }

  hide(duration?: number): Promise<void> {
    return this.run(false, duration);
  }

  /**
   * Resolves when the animation is over. On an inactive node it resolves at once, and the animation starts
   * later.
   */
  run(active = false, duration = this.duration): Promise<void> {
    this.#hideOnceLaidOut?.();
    if (active === this.#active) return this.#transition ?? Promise.resolve();
    this.#active = active;
    if (active) this.node.emit('appear');
    const motion = this.#apply(duration);
    if (!motion || !this.node.activeInHierarchy) return Promise.resolve();
    const transition = motion.finally(() => {
      if (this.#transition === transition) this.#transition = null;
    });
    this.#transition = transition;
    return transition;
  }

  /** Shows or hides the element. Without a duration this is done at once, and the result is `null`. */
  #apply(duration: number): Promise<void> | null {
    if (this.type === 'moveOut') return this.#move(duration);
    if (this.type === 'fadeOut') return this.#fade(duration);
    return null;
  }

  #fade(duration: number): Promise<void> | null {
    const opacity = this.#active ? 255 : 0;
    this.node.stopRuns(FADE);
    if (duration > 0) return this.node.run(to(duration, { opacity }), FADE).done;
    this.node.opacity = opacity;
    return null;
  }

  /** Moves are relative, so that an element that is shown again during its way out ends at its place. */
  #move(duration: number): Promise<void> | null {
    this.#holdWidget();
    const { x, y } = this.#away;
    this.#away = this.#active ? HOME : this.#offset;
    const way = { x: this.#away.x - x, y: this.#away.y - y };
    if (duration > 0) {
      this.#moves++;
      return this.node.run(by(duration, way, curves[this.easing])).done.then(() => {
        this.#moves--;
        this.#align();
      });
    }
    this.#shift(way);
    this.#align();
    return null;
  }

  get #offset(): Vec2 {
    return { x: this.node.width * this.direction.x, y: this.node.height * this.direction.y };
  }

  #shift({ x, y }: Vec2): void {
    this.node.position = { x: this.node.x + x, y: this.node.y + y };
  }

  #holdWidget(): void {
    const widget = this.node.getComponent(Widget);
    if (this.#widget || !widget?.enabled) return;
    widget.enabled = false;
    this.#widget = widget;
    this.node.parent?.on('size', this.#align, this);
    this.node.on('size', this.#align, this);
  }

  /** Updates the element's place after a change of its size or the screen's. A hidden element stays hidden. */
  #align(): void {
    if (!this.#widget || this.#moves > 0) return;
    this.#shift({ x: -this.#away.x, y: -this.#away.y });
    // This may change its size once more.
    this.#moves++;
    this.#widget.updateAlignment();
    this.#moves--;
    if (this.#active) {
      this.node.parent?.off('size', this.#align, this);
      this.node.off('size', this.#align, this);
      this.#widget.enabled = true;
      this.#widget = null;
    } else {
      this.#away = this.#offset;
      this.#shift(this.#away);
    }
  }
}
