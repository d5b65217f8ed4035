import type { I18NLabel } from '../../i18n/I18NLabel';
import type { TextKey } from '../../i18n/TextKeys';
import { WindowLayoutComponent } from './WindowLayoutComponent';

interface TextContent {
  readonly text?: TextKey;
}

/**
 * Content that consists of one text, from the catalogue or from the action that opens the window.
 * @waiting for a window of the tournament that only explains something
 */
export class BaseTournamentWindowLayoutComponent extends WindowLayoutComponent<TextContent> {
  text: I18NLabel | null = null;

  override initialize(options: TextContent = {}): void {
    this.setContent(options);
  }

  override setContent({ text = '' }: TextContent): void {
    this.setText(text);
  }

  /** An empty text changes nothing. */
  setText(text: TextKey): void {
    if (text) this.text?.setString(text);
  }
}
