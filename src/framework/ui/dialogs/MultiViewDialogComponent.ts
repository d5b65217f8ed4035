import { watch } from '#engine/errors';
import type { Node } from '#engine/nodes/Node';
import type { HeroPoint } from './HeroPoint';
import { type Hero, SingleViewDialogComponent } from './SingleViewDialogComponent';
import { ControlSpeakerComponent, SpeakerComponent } from './SpeakerComponent';

/** Shows several people at once, and highlights the speaker. */
export class MultiViewDialogComponent extends SingleViewDialogComponent {
  /** Slots in the order in which heroes take them. */
  heroPoints: readonly HeroPoint[] = [];
  buttonSkipAll: Node | null = null;

  #keys: readonly string[] = [];
  #isSkipAll = false;

  override get isSkipAll(): boolean {
    return this.#isSkipAll;
  }

  /** Called by the button for skipping. */
  skipAll(): void {
    this.#isSkipAll = true;
  }

  override async setSkippable(isSkippable: boolean): Promise<void> {
    if (this.buttonSkipAll) this.buttonSkipAll.active = isSkippable;
  }

  /** They are shown when the speaker is known. */
  override async setHeroes(keys: readonly string[]): Promise<void> {
    this.#keys = keys;
  }

  /** Does not wait for the animations of the figures. */
  override async setSpeaker(speaker?: string): Promise<void> {
    const held = this.heroPoints.map((slot) => slot.currentHero);
    for (const hero of this.heroes)
      if (!this.#keys.includes(hero.key) && !held.includes(hero)) hero.node.active = false;
    this.heroPoints.forEach((slot, i) => watch(this.#fill(slot, this.findHero(this.#keys[i]), speaker)));
  }

  override async setHeroEmotion(key: string, emotion: string): Promise<void> {
    watch(this.findHero(key)?.node.getComponent(SpeakerComponent)?.setEmotion(emotion));
  }

  async #fill(slot: HeroPoint, hero: Hero | null, speaker?: string): Promise<void> {
    if (!hero) return slot.hide();
    if (slot.isEqualHero(hero) && slot.isShown) return this.#light(hero, speaker);
    watch(slot.hide());
    const placed = slot.setHero(hero);
    // At once, since the next call may already set the emotion of the speaker.
    watch(this.#light(hero, speaker, 0));
    await placed;
    await slot.show();
  }

  async #light(hero: Hero, speaker?: string, duration?: number): Promise<void> {
    const control = hero.node.getComponent(ControlSpeakerComponent);
    if (hero.key !== speaker) return control?.deactivate(duration);
    this.currentHero = hero.node;
    for (const slot of this.heroPoints) slot.activeName(slot.isEqualHero(hero));
    await control?.activate(duration);
  }
}
