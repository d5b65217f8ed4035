import { ComponentFactory } from '#board/entities/ComponentFactory';
import { EntityFactory } from '#board/entities/EntityFactory';
import { builtInEntityTypes } from './builtInEntityTypes';
import { componentRegistry } from './componentRegistry';
import { entityTemplates } from './entityTemplates';
import { generateId } from './generateId';
import type { ItemCatalogue } from './itemFamilies';

/** Returns the factory that creates the items, the cells and the board itself. */
export const createEntityFactory = (
  catalogue: ItemCatalogue,
  componentFactory = new ComponentFactory({ classes: componentRegistry }),
) =>
  new EntityFactory({
    componentFactory,
    // `Object.assign` is faster than a spread, which would take a third of the time in which a board opens.
    entities: Object.assign({}, builtInEntityTypes, catalogue),
    componentTemplates: entityTemplates,
    idGenerator: generateId,
  });
