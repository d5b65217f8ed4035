import { Component } from '#engine/nodes/Component';
import type { Step } from '#engine/runs/Step';
import { seq, set, to, wait } from '#engine/runs/steps';
import type { Entity } from '../entities/Entity';

const FADE = 'fade';

/** Shows for a moment which items must be handed in to unlock this one. Times are in seconds. */
export class UnlockByEntityViewComponent extends Component {
  fadeAfterSeconds = 2;
  fadeDelay = 0.2;

  updateState(entity: Entity): void {
    const isLocked = entity.hasEnabledComponent('lock') && entity.hasEnabledComponent('unlockByEntity');
    if (isLocked) this.#play(this.#fadeIn, wait(this.fadeAfterSeconds), this.#fadeOut);
    else this.hide();
  }

  show(animate = false): void {
    this.#play(animate ? this.#fadeIn : set({ opacity: 255 }));
  }

  hide(animate = false): void {
    if (animate) return this.#play(this.#fadeOut);
    this.node.stopRuns(FADE);
    Object.assign(this.node, { active: false, opacity: 0 });
  }

  get #fadeIn(): Step {
    return to(this.fadeDelay, { opacity: 255 });
  }

  get #fadeOut(): Step {
    return seq(to(this.fadeDelay, { opacity: 0 }), set({ active: false }));
  }

  #play(...steps: readonly Step[]): void {
    this.node.stopRuns(FADE);
    this.node.active = true;
    this.node.run(seq(...steps), FADE);
  }
}
