import type { TextKey } from '#framework/i18n/TextKeys';
import { getEntityInfo } from '#game/player/getEntityInfo';
import type {
  EntityInfoConfig,
  EntityLineInfo,
  GeneratorInfo,
  IEntityInfoProducer,
} from './EntityInfoProducer';

type Table<Value> = Readonly<Partial<Record<string, Value>>>;

export interface EntityMapInfoProducerOptions {
  /** These tables are listed by item type. */
  entityLabel?: Table<TextKey>;
  entityConfig?: Table<EntityInfoConfig>;
  entityGeneratorInfo?: Table<GeneratorInfo>;
  /** These tables are listed by item line. */
  entityLine?: Table<EntityLineInfo>;
  entityGenerators?: Table<readonly string[]>;
}

/** Provides information from the given tables, for items that are not in the catalogue or are shown differently. */
export class EntityMapInfoProducer implements IEntityInfoProducer {
  constructor(private readonly options: EntityMapInfoProducerOptions) {}

  getEntityLabel(type: string): string | null {
    return this.options.entityLabel?.[type] ?? null;
  }

  getEntityConfig(type: string): EntityInfoConfig | null {
    return this.options.entityConfig?.[type] ?? null;
  }

  getEntityLine(type: string): EntityLineInfo | null {
    return this.options.entityLine?.[lineOf(type)] ?? null;
  }

  getGenerators(type: string): readonly string[] | null {
    return this.options.entityGenerators?.[lineOf(type)] ?? null;
  }

  getGeneratorInfo(type: string): GeneratorInfo | null {
    return this.options.entityGeneratorInfo?.[type] ?? null;
  }
}

const lineOf = (type: string): string => getEntityInfo(type)?.line ?? type;
