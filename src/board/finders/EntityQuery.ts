import type { Comparer } from '#core/data/comparisons';
import type { ComponentKey } from '../entities/ComponentTypes';

type FieldValue = string | number | boolean;

export interface FieldCondition {
  readonly value?: FieldValue | null;
  /** Another field of the same component, to compare with in place of a value. */
  readonly valueFromField?: string;
  readonly operator: Comparer;
}

export interface ComponentCondition {
  readonly key: ComponentKey;
  /** False: there is no such component, or only a disabled one. */
  readonly enabled: boolean;
  /** By field of the component, or by a path with dots; all must hold. */
  readonly fieldCondition?: Readonly<Record<string, FieldCondition>>;
}

/** Describes entities by what must be true of them. */
export interface EntityQuery {
  readonly type?: string;
  readonly enabledComponents?: readonly ComponentKey[];
  readonly disabledComponents?: readonly ComponentKey[];
  readonly components?: readonly ComponentCondition[];
  /** Flags of the catalogue, such as "isGenerator". */
  readonly templates?: readonly ('isMaxLevel' | 'isGenerator' | 'isChest' | 'isResource')[];
  /** The first of these bounds that is not 0 counts. */
  readonly level?: {
    readonly lt?: number;
    readonly lte?: number;
    readonly gt?: number;
    readonly gte?: number;
  };
  readonly line?: string;
  /** All that is asked must hold. Otherwise the first question decides, in the order in which they stand here. */
  readonly compositeComponentsCondition?: boolean;
}
