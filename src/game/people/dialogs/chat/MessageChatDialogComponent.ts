import { Inject } from '#core/di/Inject';
import type { Label } from '#engine/drawing/Label';
import { Component } from '#engine/nodes/Component';
import { TypableTextComponent } from '#framework/ui/dialogs/TypableTextComponent';
import { AppearanceAnimationComponent } from '#game/kit/appearance/AppearanceAnimationComponent';
import type { ChatControlSpeakerComponent } from './ChatControlSpeakerComponent';

/** One message of a chat, with its speaker and text. */
export class MessageChatDialogComponent extends Component {
  controlSpeaker: ChatControlSpeakerComponent | null = null;
  /** The text. A plain label shows it at once, without typing. */
  label: TypableTextComponent | Label | null = null;
  #isShown = false;

  /** Whether the message has appeared completely. */
  get isShown(): boolean {
    return this.#isShown;
  }

  get isTyping(): boolean {
    return this.label instanceof TypableTextComponent && this.label.isTyping();
  }

  get speaker(): ChatControlSpeakerComponent {
    if (!this.controlSpeaker) throw new Error('No speaker');
    return this.controlSpeaker;
  }

  get text(): TypableTextComponent | Label {
    if (!this.label) throw new Error('No text');
    return this.label;
  }

  /** Resolves when the whole text can be read. */
  async setText(text: string): Promise<void> {
    const formatted = Inject(this, 'LabelFormatter').format(text);
    const label = this.text;
    if (label instanceof TypableTextComponent) await label.type(formatted);
    else label.string = formatted;
  }

  /** Completes the text at once. */
  skip(): void {
    if (this.label instanceof TypableTextComponent) this.label.skip();
  }

  /** Starts the appearance, but does not wait for its end. */
  async show(): Promise<void> {
    void this.#animate((animation) => animation.show()).then(() => (this.#isShown = true));
  }

  async hide(): Promise<void> {
    void this.#animate((animation) => animation.hide()).then(() => (this.#isShown = false));
  }

  #animate(move: (animation: AppearanceAnimationComponent) => Promise<void>): Promise<unknown> {
    return Promise.all(this.node.findComponents(AppearanceAnimationComponent).map(move));
  }
}
