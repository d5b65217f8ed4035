import type { Asset } from '#engine/assets/Asset';
import type { LoadTask } from '../loading/LoadTask';
import { ResourceHandler, type ResourceRequest } from '../resources/ResourceHandler';
import type { I18N, Translations } from './I18N';

/**
 * Registers loaded tables of texts. Each table is named after its language, and the source says under which key it
 * belongs.
 */
export class I18NResourceHandler extends ResourceHandler {
  constructor(private readonly i18n: I18N) {
    super();
  }

  protected override async handleArray(
    assets: readonly Asset[],
    { dest }: ResourceRequest,
  ): Promise<LoadTask[]> {
    for (const asset of assets)
      if ('json' in asset) this.i18n.registerLanguage(asset.name, asset.json as Translations, dest);
    return [];
  }
}
