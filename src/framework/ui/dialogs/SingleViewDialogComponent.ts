import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import type { I18NLabel } from '../../i18n/I18NLabel';
import type { TextKey } from '../../i18n/TextKeys';
import { DialogComponent, type DialogState } from './DialogComponent';
import { SpeakerComponent } from './SpeakerComponent';
import type { TypableTextComponent } from './TypableTextComponent';

/** Somebody who can take part in a dialogue. */
export interface Hero {
  readonly key: string;
  /** The figure, with its speakers. */
  readonly node: Node;
  /** The key of the name's translation. */
  readonly name: TextKey;
}

/** Shows one person at a time, with a name plate, and a button when the text is complete. */
export class SingleViewDialogComponent extends DialogComponent {
  heroes: readonly Hero[] = [];
  heroName: I18NLabel | null = null;
  text: TypableTextComponent | null = null;
  /** Shown while a tap is awaited. */
  buttonNext: Node | null = null;
  /** Whether a tap anywhere speeds up the text. */
  canvasAsButtonNext = true;
  /** Seconds. */
  toggleButtonDuration = 0.2;

  protected currentHero: Node | null = null;
  #canvas: Node | null = null;

  override onLoad(): void {
    if (!this.canvasAsButtonNext) return;
    this.#canvas = scenes.find('Canvas');
    this.#canvas?.on('touch-end', this.skipSpeech, this, true);
  }

  override onDestroy(): void {
    this.#canvas?.off('touch-end', this.skipSpeech, this);
  }

  override async setSpeaker(key?: string): Promise<void> {
    const hero = this.findHero(key);
    if (!hero) return;
    this.currentHero = hero.node;
    this.heroName?.setString(hero.name);
    for (const { node } of this.heroes) node.active = node === hero.node;
  }

  override async setEmotion(emotion: string): Promise<void> {
    await this.currentHero?.getComponent(SpeakerComponent)?.setEmotion(emotion);
  }

  override async setSpeech(text: string): Promise<void> {
    await this.text?.type(text);
  }

  override async setState(state: DialogState): Promise<void> {
    const button = this.buttonNext;
    if (!button) return;
    if (state === 'show') {
      button.stopRuns();
      Object.assign(button, { scale: 1, opacity: 255 });
    }
    if (state === 'skip')
      await button.run(to(this.toggleButtonDuration, { scale: 0, opacity: 0 }, easings.backIn)).done;
  }

  override async hide(): Promise<void> {
    this.node.active = false;
  }

  skipSpeech(): void {
    if (this.text?.isTyping()) this.text.skip();
  }

  protected findHero(key?: string): Hero | null {
    return this.heroes.find((hero) => hero.key === key) ?? null;
  }
}
