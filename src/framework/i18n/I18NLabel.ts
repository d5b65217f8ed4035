import { Label } from '#engine/drawing/Label';
import type { TextParams } from './I18N';
import { I18NComponent } from './I18NComponent';
import type { TextKey } from './TextKeys';

/** Takes the text with which a label was made for a key, and shows its translation. */
export class I18NLabel extends I18NComponent {
  static override readonly requires = [Label];

  /** Empty as long as only the label knows it. */
  _key = '';
  _params: TextParams = {};

  set string(key: TextKey) {
    this.setString(key);
  }

  /** The key; without one, the text that the label shows. */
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
