import { I18NComponent } from './I18NComponent';

/** Calls `fill` when the player has changed the language, for texts that are not simply the translation of a key. */
export class TranslatedView extends I18NComponent {
  fill: () => void = () => {};

  override render(): void {
    this.fill();
  }
}
