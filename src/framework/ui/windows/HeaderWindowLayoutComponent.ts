import type { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import type { TextParams } from '../../i18n/I18N';
import { I18NLabel } from '../../i18n/I18NLabel';
import type { TextKey } from '../../i18n/TextKeys';
import { WindowLayoutComponent } from './WindowLayoutComponent';

export interface HeaderOptions {
  /** Key of a text. */
  readonly title?: TextKey;
  /** Whether the header's own close button is visible. */
  readonly buttonClose?: boolean;
}

export class HeaderWindowLayoutComponent extends WindowLayoutComponent<HeaderOptions> {
  title: Label | null = null;
  buttonClose: Node | null = null;

  override initialize(options: HeaderOptions = {}): void {
    super.initialize(options);
    this.setTitle(options.title ?? '');
    if (options.buttonClose !== undefined) this.setButtonCloseActive(options.buttonClose);
  }

  /** The key of a text if the label is translated, else the text itself. */
  setTitle(text: TextKey, params: TextParams = {}): void {
    const translated = this.title?.node.getComponent(I18NLabel);
    if (translated) translated.setString(text, params);
    else if (this.title) this.title.string = text;
  }

  setButtonCloseActive(active: boolean): void {
    if (this.buttonClose) this.buttonClose.active = active;
  }

  /** Called by the close button. */
  emitWindowCloseEvent(): Promise<void> {
    return this.window.emitEventClose();
  }
}
