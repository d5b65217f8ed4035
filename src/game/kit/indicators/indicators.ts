import { set } from '#engine/runs/steps';
import type { Tween } from '#engine/runs/Tween';
import { HideAnimation, ShowAnimation } from '../tweens/appearances';
import type { TweenComponent } from '../tweens/TweenComponent';
import { IndicatorComponent } from './IndicatorComponent';

/** Activates and deactivates its node. The motions play while the node is active. */
export class NodeIndicatorComponent extends IndicatorComponent {
  tweens: readonly TweenComponent[] = [];
  #transition: Tween | null = null;

  override onEnable(): void {
    for (const tween of this.tweens) void tween.run();
  }

  /** Does not interrupt an indicator that is being hidden. */
  async show(): Promise<void> {
    if (this.node.active) return;
    this.node.active = true;
    await this.#play(new ShowAnimation(this.node, { scaleIn: true }));
  }

  async hide(): Promise<void> {
    if (!this.node.active) return;
    for (const tween of this.tweens) tween.stop();
    await this.#play(new HideAnimation(this.node, { scaleIn: true }).add(set({ active: false })));
  }

  isShown(): boolean {
    return this.node.active;
  }

  #play(transition: Tween): Promise<void> {
    this.#transition?.stop();
    this.#transition = transition;
    return transition.start().done;
  }
}

/** Starts and stops the motions of a node that is always visible. */
export class TweenIndicatorComponent extends IndicatorComponent {
  tweens: readonly TweenComponent[] = [];
  #isShown = false;

  async show(): Promise<void> {
    this.#isShown = true;
    for (const tween of this.tweens) void tween.run();
  }

  async hide(): Promise<void> {
    this.#isShown = false;
    for (const tween of this.tweens) {
      tween.stop();
      tween.reset();
    }
  }

  isShown(): boolean {
    return this.#isShown;
  }
}

/**
 * Shows and hides several indicators together.
 * @waiting for a card that stays on the screen, and changes colours, marks and parts with its state
 */
export class CompositeIndicatorComponent extends IndicatorComponent {
  indicators: readonly IndicatorComponent[] = [];

  async show(): Promise<void> {
    for (const indicator of this.indicators) void indicator.show();
  }

  async hide(): Promise<void> {
    for (const indicator of this.indicators) void indicator.hide();
  }

  isShown(): boolean {
    return this.indicators.every((indicator) => indicator.isShown());
  }
}
