import type { ConfigService } from '#framework/config/ConfigService';
import type { ConfigServiceKeys } from './ConfigServiceConfig';
import type { DocumentKey, DocumentLoader, JsonParser } from './JsonLoader';

export interface ConfigServiceLoaderOptions<T> {
  readonly configService: ConfigService;
  readonly configKey: ConfigServiceKeys;
  readonly parser: JsonParser<T>;
  readonly defaultLoader: DocumentLoader<T>;
}

/** Loads the document that developers have uploaded or, if there is none, that of the game. */
export class ConfigServiceLoader<T> implements DocumentLoader<T> {
  constructor(private readonly options: ConfigServiceLoaderOptions<T>) {}

  async load(key?: DocumentKey): Promise<T> {
    const { configService, configKey, parser, defaultLoader } = this.options;
    const document = configService.getValue(configKey);
    return document ? parser(document, key) : defaultLoader.load(key);
  }
}
