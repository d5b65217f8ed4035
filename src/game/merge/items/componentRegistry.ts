import { boardComponents } from '#board/components/boardComponents';
import type { ComponentClasses } from '#board/entities/ComponentFactory';
import { BoxWebComponent } from './BoxWebComponent';

/** Components of `src/board` that this game does not use. Entity types and saved boards cannot contain them. */
type EngineOnlyKey =
  | 'changeEntity'
  | 'combination'
  | 'entityComponentSet'
  | 'entityCountLimit'
  | 'entityPool'
  | 'entityProbability'
  | `explode${string}`
  | 'goal'
  | 'group'
  | 'lockOnEmit'
  | 'size'
  | 'unlockByEntity';

export type ComponentRegistry = Required<Omit<ComponentClasses, EngineOnlyKey>>;

/** Every component that an entity type, a saved board or a scenario can name. */
export const componentRegistry = {
  ...boardComponents,
  boxWeb: BoxWebComponent,
} satisfies ComponentRegistry;
