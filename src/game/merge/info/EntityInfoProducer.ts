import type { ItemConfig } from '../items/itemFamilies';

/** What the catalogue says of an item type, and what follows from it. */
export interface EntityInfoConfig extends Partial<ItemConfig> {
  readonly isMaxLevel?: boolean;
  readonly entityLine?: string;
  readonly isGenerator?: boolean;
  readonly isChest?: boolean;
  readonly isResource?: boolean;
  /** Whether an item line shows the type even before the player has had one: as a source, and as one of the line. */
  readonly alwaysOpenedState: { readonly asParent: boolean; readonly asChild: boolean };
}

export interface EntityLineInfo {
  readonly name: string;
  /** From the lowest level to the highest. */
  readonly entities: readonly string[];
}

/** What an item gives. */
export interface GeneratorInfo {
  readonly level: number;
  readonly entities: readonly string[];
  readonly maxGenerationCount: number;
  /** Whether it is gone when it has given all. */
  readonly isRemovable: boolean;
  readonly maxGenerationCountToRemove?: number;
}

declare module '#core/di/Services' {
  interface Services {
    EntityInfoProducer: IEntityInfoProducer;
  }
}

/** Tells the player about item types; null for what is not known. */
export interface IEntityInfoProducer {
  /** A text, or the key of one. */
  getEntityLabel(type: string, withLevel?: boolean): string | null;
  getEntityConfig(type: string): EntityInfoConfig | null;
  getEntityLine(type: string): EntityLineInfo | null;
  /** The types that give this one. */
  getGenerators(type: string): readonly string[] | null;
  getGeneratorInfo(type: string): GeneratorInfo | null;
}

/** Asks one producer after the other until one of them knows. */
export class CompositeEntityInfoProducer implements IEntityInfoProducer {
  constructor(private readonly producers: readonly IEntityInfoProducer[]) {}

  getEntityLabel(type: string, withLevel = false): string | null {
    return this.#first((producer) => producer.getEntityLabel(type, withLevel));
  }

  getEntityConfig(type: string): EntityInfoConfig | null {
    return this.#first((producer) => producer.getEntityConfig(type));
  }

  getEntityLine(type: string): EntityLineInfo | null {
    return this.#first((producer) => producer.getEntityLine(type));
  }

  getGenerators(type: string): readonly string[] | null {
    return this.#first((producer) => producer.getGenerators(type));
  }

  getGeneratorInfo(type: string): GeneratorInfo | null {
    return this.#first((producer) => producer.getGeneratorInfo(type));
  }

  #first<Answer>(ask: (producer: IEntityInfoProducer) => Answer | null): Answer | null {
    for (const producer of this.producers) {
      const answer = ask(producer);
      if (answer) return answer;
    }
    return null;
  }
}
