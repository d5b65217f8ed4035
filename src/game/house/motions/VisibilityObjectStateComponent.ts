import { seq, set, to, wait } from '#engine/runs/steps';
import { ObjectStateComponent } from './ObjectStateComponent';

/** Fades the object in and out. The promise does not wait for the end of the fade. */
export class VisibilityObjectStateComponent extends ObjectStateComponent {
  protected override async animateToggle(isShown: boolean): Promise<void> {
    const { node, delay, duration } = this;
    if (node.active === isShown) return;
    node.active = true;
    node.opacity = isShown ? 0 : 255;
    node.run(seq(wait(delay), to(duration, { opacity: isShown ? 255 : 0 }), set({ active: isShown })));
  }

  protected override instantToggle(isShown: boolean): void {
    this.node.active = isShown;
    this.node.opacity = isShown ? 255 : 0;
  }
}
