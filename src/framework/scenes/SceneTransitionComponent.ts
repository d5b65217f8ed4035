import { TransitionComponent } from '../ui/TransitionComponent';

/** Base of what covers the screen while scenes change. One that says nothing of its own leaves the change in sight. */
export class SceneTransitionComponent extends TransitionComponent {
  override show(): Promise<void> {
    return missing('show');
  }

  override hide(): Promise<void> {
    return missing('hide');
  }

  /** Tells the player that the change takes long. */
  showHint(): Promise<void> {
    return missing('showHint');
  }

  hideHint(): Promise<void> {
    return missing('hideHint');
  }

  /** How much of the next scene has come, from 0 to 1. */
  showProgress(_share: number): void {}
}

async function missing(method: string): Promise<void> {
  console.warn(`Override method '${method}'`);
}
