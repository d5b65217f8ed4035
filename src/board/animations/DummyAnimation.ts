import { Animation } from './Animation';

/** Ends as soon as it runs. */
export class DummyAnimation extends Animation {
  override run(): Promise<void> {
    return this.stop();
  }
}
