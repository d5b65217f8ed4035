import type { Skeleton } from '#engine/skeleton/Skeleton';
import { CursorComponent } from './CursorComponent';

/** A cursor that makes a gesture, an animation of its skeleton, while it is visible. */
export class SpineCursorComponent extends CursorComponent {
  spine: Skeleton | null = null;
  defaultState = '';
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

  protected override afterHide(): void {
    this.spine?.clearTracks();
    this.spine?.setToSetupPose();
  }
}
