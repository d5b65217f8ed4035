import { Component } from '../nodes/Component';
import { watchFields } from '../nodes/watchFields';
import { Label, type Outline } from './Label';

/** Draws an outline around the letters of its node's `Label`. */
export class LabelOutline extends Component {
  static override readonly requires = [Label];

  declare color: number;
  /** How far it reaches beyond the letters; 0 draws none. */
  declare width: number;

  static {
    watchFields(LabelOutline, { color: 0xffffff, width: 2 }, (outline) => outline.#draw());
  }

  override get enabled(): boolean {
    return super.enabled;
  }

  override set enabled(value: boolean) {
    super.enabled = value;
    this.#draw();
  }

  protected override onAttach(): void {
    this.#draw();
  }

  protected override onRelease(): void {
    this.#give(null);
  }

  #draw(): void {
    const { color, width } = this;
    this.#give(this.enabled && width > 0 ? { color, width } : null);
  }

  #give(outline: Outline | null): void {
    const label = this.node.getComponent(Label);
    if (label) label.outline = outline;
  }
}
