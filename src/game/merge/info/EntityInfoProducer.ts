import type { ItemConfig } from '../items/itemFamilies';

/** The entry of an item type in the catalogue, with properties that follow from it. */
export interface EntityInfoConfig extends Partial<ItemConfig> {
  readonly isMaxLevel?: boolean;
  readonly entityLine?: string;
  readonly isGenerator?: boolean;
  readonly isChest?: boolean;
  readonly isResource?: boolean;
  /** Whether windows show the type before the player has had one: as a generator, and as what a generator gives. */
  readonly alwaysOpenedState: { readonly asParent: boolean; readonly asChild: boolean };
}

export interface EntityLineInfo {
  readonly name: string;
  /** From the lowest level to the highest. */
  readonly entities: readonly string[];
}

/** The items that a generator or a chest gives. */
export interface GeneratorInfo {
  readonly level: number;
  readonly entities: readonly string[];
  readonly maxGenerationCount: number;
  /** Whether the generator disappears when it has given all its items. */
  readonly isRemovable: boolean;
  readonly maxGenerationCountToRemove?: number;
}

declare module '#core/di/Services' {
  interface Services {
    EntityInfoProducer: IEntityInfoProducer;
  }
}

/** Provides information about item types, or null for unknown ones. */
export interface IEntityInfoProducer {
  /** Returns the name of the item, or its translation key. */
  getEntityLabel(type: string, withLevel?: boolean): string | null;
  getEntityConfig(type: string): EntityInfoConfig | null;
  getEntityLine(type: string): EntityLineInfo | null;
  /** Returns the types of generators that give this item. */
  getGenerators(type: string): readonly string[] | null;
  getGeneratorInfo(type: string): GeneratorInfo | null;
}

/** Returns the information of the first producer that has it. */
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
