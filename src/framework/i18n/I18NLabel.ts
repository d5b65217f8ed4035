import { Label } from '#engine/drawing/Label';
import type { TextParams } from './I18N';
import { I18NComponent } from './I18NComponent';
import type { TextKey } from './TextKeys';

/** Shows the translation of a label. The text with which the label was created is the key. */
export class I18NLabel extends I18NComponent {
  static override readonly requires = [Label];

  /** Empty as long as only the label knows it. */
  _key = '';
  _params: TextParams = {};

  set string(key: TextKey) {
    this.setString(key);
  }

  /** The key or, if there is none yet, the text of the label. */
  get originalString(): string {
    return this._key || this.#label?.string || '';
  }

  override render(): void {
    const label = this.#label;
    this._key = this.originalString;
    if (label) label.string = this.i18n.t(this._key, this._params);
  }

  setString(key: TextKey, params: TextParams = {}): void {
    this.#set(key, params);
  }

  setParams(params: TextParams = {}): void {
    this.#set(this.originalString, params);
  }

  #set(key: string, params: TextParams): void {
    const label = this.#label;
    if (!label) throw new Error("Cannot find node with component 'Label'");
    this._key = key;
    this._params = params;
    label.string = this.i18n.t(key, params);
  }

  get #label(): Label | null {
    return this.node.getComponent(Label);
  }
}
