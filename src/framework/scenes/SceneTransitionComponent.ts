import { TransitionComponent } from '../ui/TransitionComponent';

/** The base of components that cover the screen while scenes change. By itself, it covers nothing. */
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

  /** Shows the loaded share of the next scene, from 0 to 1. */
  showProgress(_share: number): void {}
}

async function missing(method: string): Promise<void> {
  console.warn(`Override method '${method}'`);
}
