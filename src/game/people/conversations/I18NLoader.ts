import { bundles } from '#engine/assets/bundles';
import type { Translations } from '#framework/i18n/I18N';
import type { DocumentKey, DocumentLoader } from '#game/values/documents/JsonLoader';

/** Loads the tables of texts for all languages from the folder that is named after the key. */
export class I18NLoader implements DocumentLoader<Readonly<Record<string, Translations>>> {
  constructor(private readonly folder: string) {}

  async load(key: DocumentKey = ''): Promise<Readonly<Record<string, Translations>>> {
    const bundle = await bundles.open('i18n');
    const assets = await bundle.loadDir(`${this.folder}/${key}`);
    return Object.fromEntries(
      assets.flatMap((asset) => ('json' in asset ? [[asset.name, asset.json as Translations]] : [])),
    );
  }
}
