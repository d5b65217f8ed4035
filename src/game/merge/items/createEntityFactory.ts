import { ComponentFactory } from '#board/entities/ComponentFactory';
import { EntityFactory } from '#board/entities/EntityFactory';
import { builtInEntityTypes } from './builtInEntityTypes';
import { componentRegistry } from './componentRegistry';
import { entityTemplates } from './entityTemplates';
import { generateId } from './generateId';
import type { ItemCatalogue } from './itemFamilies';

/** Creates the board with all that lies on it. */
export const createEntityFactory = (
  catalogue: ItemCatalogue,
  componentFactory = new ComponentFactory({ classes: componentRegistry }),
) =>
  new EntityFactory({
    componentFactory,
    // With some hundred entries, a spread would take a third of the time in which a board opens.
    entities: Object.assign({}, builtInEntityTypes, catalogue),
    componentTemplates: entityTemplates,
    idGenerator: generateId,
  });
