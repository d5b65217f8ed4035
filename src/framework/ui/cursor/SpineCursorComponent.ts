import { toScreen } from '#engine/drawing/stage';
import type { Vec2 } from '#engine/geometry';
import { screen } from '#engine/screen';
import type { Skeleton } from '#engine/skeleton/Skeleton';
import { CursorComponent } from './CursorComponent';

/** A cursor that makes a gesture, an animation of its skeleton, while it is visible. */
export class SpineCursorComponent extends CursorComponent {
  spine: Skeleton | null = null;
  defaultState = '';
  /** How far the skeleton reaches to the right and down, in design units. Where the screen ends there, it is mirrored. */
  reach = 0;
  #state = '';

  override setState(state: string): void {
    this.#state = state;
  }

  override setDefaultState(): void {
    if (this.defaultState) this.#state = this.defaultState;
  }

  protected override beforeShow(): void {
    this.spine?.setAnimation(0, this.#state, this.repeatForever);
  }

  protected override beforeMove(places: readonly Vec2[]): void {
    if (!this.spine) return;
    const seen = places.map((place) => toScreen(this.node.parent!, place));
    const isAtRight = seen.some(({ x }) => x + this.reach > screen.visible.width);
    const isAtBottom = seen.some(({ y }) => y < this.reach);
    Object.assign(this.spine.node, { scaleX: isAtRight ? -1 : 1, scaleY: isAtBottom ? -1 : 1 });
  }

  protected override afterHide(): void {
    this.spine?.clearTracks();
    this.spine?.setToSetupPose();
  }
}
