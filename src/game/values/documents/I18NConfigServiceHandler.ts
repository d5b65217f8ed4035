import { isRecord } from '#core/data/records';
import type { Asset } from '#engine/assets/Asset';
import type { ConfigService } from '#framework/config/ConfigService';
import type { LoadTask } from '#framework/loading/LoadTask';
import { ResourceHandler, type ResourceRequest } from '#framework/resources/ResourceHandler';

export interface I18NConfigServiceHandlerOptions {
  /** Registers the texts. */
  readonly resourceHandler: ResourceHandler;
  readonly configService: ConfigService;
  /** The keys of the documents with the replacements, by destination and language. */
  readonly destMap: Readonly<
    Record<
      string,
      {
        readonly key: string;
        /** Whether the document's texts are merged into the loaded ones instead of replacing all of them. */
        readonly addMode?: boolean;
      }
    >
  >;
}

/** Replaces texts of the game by those in uploaded documents. */
export class I18NConfigServiceHandler extends ResourceHandler {
  constructor(private readonly options: I18NConfigServiceHandlerOptions) {
    super();
  }

  protected override handleArray(assets: readonly Asset[], request: ResourceRequest): Promise<LoadTask[]> {
    const { resourceHandler, configService, destMap } = this.options;
    const { key, addMode = false } = destMap[request.dest] ?? {};
    const document = key === undefined ? null : configService.getValue(key);
    const changed = assets.map((asset) => {
      if (!('json' in asset) || !isRecord(document)) return asset;
      const texts = document[asset.name];
      if (!isRecord(texts)) return asset;
      const loaded = isRecord(asset.json) ? asset.json : {};
      return { name: asset.name, json: addMode ? { ...loaded, ...texts } : texts };
    });
    return resourceHandler.handle(changed, request);
  }
}
