import { fitText } from '#engine/drawing/fitText';
import { Label } from '#engine/drawing/Label';
import { textWidth } from '#engine/drawing/measureText';
import { Component } from '#engine/nodes/Component';
import { wait } from '#engine/runs/steps';

/** Types a text into its label, letter by letter. */
export class TypableTextComponent extends Component {
  static override readonly requires = [Label];

  /** Seconds for each letter; 0 shows the whole text at once. */
  typeDelay = 0.05;
  /** Letters per frame after the player has tapped; 0 shows the rest at once. */
  skipTypeStepMultiplier = 2;
  /**
   * An invisible label with the width of the typed one. It measures the whole text, so that letters do not
   * change their size or line while the text is typed.
   */
  measurer: Label | null = null;
  /** Whether the measured text is fitted into the size of its label. */
  saveOriginSize = true;

  /** The original font size and line height. */
  #font: Pick<Label, 'fontSize' | 'lineHeight'> | null = null;
  #rest: string[] = [];
  /** Seconds since the last letter was due. */
  #passed = 0;
  #delay = 0;
  #step = 1;
  #typing: Promise<void> | null = null;

  isTyping(): boolean {
    return this.typeDelay > 0 && this.#rest.length > 0;
  }

  /** Resolves when the text is complete. A new text replaces one that is still being typed. */
  type(text: string): Promise<void> {
    const label = this.#label;
    this.#measure(text);
    if (this.typeDelay <= 0) {
      this.#rest = [];
      label.string = text;
      return this.#typing ?? Promise.resolve();
    }
    this.#rest = [...this.#inLines(text)];
    this.#delay = this.typeDelay;
    this.#step = 1;
    this.#passed = 0;
    label.string = '';
    return (this.#typing ??= this.#typeRest().finally(() => (this.#typing = null)));
  }

  /** Speeds up the text that is being typed. */
  skip(): void {
    this.#delay = 0;
    // With a factor between 0 and 1, typing would never end.
    this.#step = this.skipTypeStepMultiplier && Math.max(1, Math.trunc(this.skipTypeStepMultiplier));
  }

  override update(dt: number): void {
    this.#passed += dt;
    this.#followMeasurer();
  }

  async #typeRest(): Promise<void> {
    while (this.#rest.length > 0) {
      const delay = this.#delay;
      await this.node.run(wait(Math.max(0, delay - this.#passed))).done;
      if (!this.isValid) return;
      // Frames seldom end just when a letter is due, and a slow one is longer than some letters take.
      const due = delay > 0 ? Math.max(1, Math.floor(this.#passed / delay + 1e-6)) : 1;
      this.#passed -= due * delay;
      this.#label.string += this.#rest.splice(0, due * this.#step || Infinity).join('');
    }
  }

  get #label(): Label {
    return this.node.need(Label);
  }

  #measure(text: string): void {
    const { measurer } = this;
    if (!measurer) return;
    const { fontSize, lineHeight } = this.#label;
    this.#font ??= { fontSize, lineHeight };
    if (this.saveOriginSize) this.#label.overflow = 'clamp';
    Object.assign(measurer, this.#font, { string: text });
    this.#followMeasurer();
  }

  /** Breaks the text where the whole one breaks: a half-typed word would jump to the next line as it grows. */
  #inLines(text: string): string {
    const { measurer } = this;
    return measurer ? fitText(measurer, measurer.node, textWidth).lines.join('\n') : text;
  }

  #followMeasurer(): void {
    const { measurer } = this;
    if (!measurer) return;
    const { actualFontSize, fontSize, lineHeight } = measurer;
    const label = this.#label;
    label.fontSize = actualFontSize;
    label.lineHeight = Math.ceil((lineHeight * actualFontSize) / fontSize);
  }
}
