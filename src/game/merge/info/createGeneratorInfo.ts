import type { ItemConfig } from '../items/itemFamilies';
import type { GeneratorInfo } from './EntityInfoProducer';

/** Returns null for an item that gives nothing. */
export function createGeneratorInfo({
  generator,
  generateOnRemove,
  level = 0,
}: Pick<ItemConfig, 'generator' | 'generateOnRemove' | 'level'>): GeneratorInfo | null {
  if (generator) {
    const { entities = {}, maxGenerationCount = 0, maxGenerationCountToRemove } = generator;
    const isRemovable = maxGenerationCountToRemove !== undefined;
    return {
      level,
      entities: Object.keys(entities),
      maxGenerationCount,
      isRemovable,
      ...(isRemovable && { maxGenerationCountToRemove }),
    };
  }
  if (!generateOnRemove) return null;
  return { level, entities: Object.keys(generateOnRemove), maxGenerationCount: 1, isRemovable: true };
}
