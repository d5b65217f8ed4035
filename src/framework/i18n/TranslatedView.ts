import { I18NComponent } from './I18NComponent';

/** Fills a node anew when the player has changed the language, for texts that are put together outside their labels. */
export class TranslatedView extends I18NComponent {
  fill: () => void = () => {};

  override render(): void {
    this.fill();
  }
}
