import type { I18N } from '#framework/i18n/I18N';
import type { TextKey } from '#framework/i18n/TextKeys';
import { getEntityInfo } from '#game/player/getEntityInfo';
import type { ItemCatalogue, ItemConfig } from '../items/itemFamilies';
import { createGeneratorInfo } from './createGeneratorInfo';
import type {
  EntityInfoConfig,
  EntityLineInfo,
  GeneratorInfo,
  IEntityInfoProducer,
} from './EntityInfoProducer';

export interface ConfigEntityInfoProducerOptions {
  catalogue: ItemCatalogue;
  i18n: Pick<I18N, 't'>;
  labelConfig: {
    /** The topic of the items' names. */
    entityTopic: 'entities';
    /** Keys of the names with a level: `{{entity}}` and `{{level}}`. */
    entityLevel: TextKey;
    entityLevelMax: TextKey;
  };
}

/** Provides information from the item catalogue. */
export class ConfigEntityInfoProducer implements IEntityInfoProducer {
  constructor(private readonly options: ConfigEntityInfoProducerOptions) {}

  getEntityLabel(type: string, withLevel = false): string {
    const { i18n, labelConfig } = this.options;
    const entity = `${labelConfig.entityTopic}.${type}` as const;
    const config = withLevel ? this.#find(type) : null;
    if (!config?.level) return i18n.t(entity);
    return config.mergeIn
      ? i18n.t(labelConfig.entityLevel, { entity, level: config.level })
      : i18n.t(labelConfig.entityLevelMax, { entity });
  }

  getEntityConfig(type: string): EntityInfoConfig | null {
    const config = this.#find(type);
    if (!config) return null;
    const { alwaysOpenedAsParent = false, alwaysOpenedAsChild = false } = config;
    return {
      ...config,
      isMaxLevel: !config.mergeIn,
      entityLine: lineOf(type),
      isGenerator: Boolean(config.generator ?? config.generateOnRemove ?? config.chest),
      isChest: Boolean(config.chest),
      isResource: Boolean(config.resource),
      alwaysOpenedState: { asParent: alwaysOpenedAsParent, asChild: alwaysOpenedAsChild },
    };
  }

  getEntityLine(type: string): EntityLineInfo {
    const name = lineOf(type);
    const entities = Object.keys(this.options.catalogue).filter((other) => lineOf(other) === name);
    return { name, entities: entities.sort((a, b) => levelOf(a) - levelOf(b)) };
  }

  /** Permanent generators come first, then those of a lower level. */
  getGenerators(type: string): string[] {
    const line = lineOf(type);
    const gives = (config: ItemConfig) =>
      createGeneratorInfo(config)?.entities.some((entity) => entity === type || lineOf(entity) === line);
    return Object.entries(this.options.catalogue)
      .filter(([, config]) => gives(config))
      .map(([generator, { level = 0 }]) => ({
        generator,
        level,
        isRemovable: this.getGeneratorInfo(generator)?.isRemovable ?? false,
      }))
      .sort((a, b) => Number(a.isRemovable) - Number(b.isRemovable) || a.level - b.level)
      .map(({ generator }) => generator);
  }

  /** For a closed chest, returns the information of the open one. */
  getGeneratorInfo(type: string): GeneratorInfo | null {
    const config = this.#find(type);
    const open = config?.chest?.openType ? this.#find(config.chest.openType) : config;
    return open && createGeneratorInfo(open);
  }

  #find(type: string): ItemConfig | null {
    return this.options.catalogue[type] ?? null;
  }
}

const lineOf = (type: string): string => getEntityInfo(type)?.line ?? type;
const levelOf = (type: string): number => getEntityInfo(type)?.lineNumber ?? 0;
