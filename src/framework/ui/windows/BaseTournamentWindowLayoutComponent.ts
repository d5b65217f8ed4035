import type { Label } from '#engine/drawing/Label';
import { I18NLabel } from '../../i18n/I18NLabel';
import type { TextKey } from '../../i18n/TextKeys';
import { WindowLayoutComponent } from './WindowLayoutComponent';

export interface TextContent {
  /** Key of a text if the label is translated. */
  readonly text?: TextKey;
}

/** A layout with one text. */
export class BaseTournamentWindowLayoutComponent extends WindowLayoutComponent<TextContent> {
  text: Label | null = null;

  override initialize(options: TextContent = {}): void {
    this.setContent(options);
  }

  override setContent({ text }: TextContent): void {
    if (text) this.setText(text);
  }

  setText(text: TextKey): void {
    if (!this.text || !text) return;
    const translated = this.text.node.getComponent(I18NLabel);
    if (translated) translated.setString(text);
    else this.text.string = text;
  }
}
