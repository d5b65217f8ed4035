import { Inject } from '#core/di/Inject';
import { Component } from '#engine/nodes/Component';
import type { I18N } from './I18N';

/** What a component shows in one language. */
export interface I18NProperty {
  languageCode: string;
  text: string;
}

/** Base of components that depend on the player's language. */
export class I18NComponent extends Component {
  options: readonly I18NProperty[] = [];

  get i18n(): I18N<string> {
    return Inject(this, 'I18N');
  }

  get defaultLanguage(): string {
    return this.i18n.getDefaultLanguage();
  }

  get option(): I18NProperty | null {
    return this.options.find(({ languageCode }) => languageCode === this.defaultLanguage) ?? null;
  }

  override onLoad(): void {
    this.render();
  }

  /** Called again when the player has changed the language. */
  render(): void {}
}
