import type { Comparer } from '#core/data/comparisons';
import type { ComponentKey } from '../entities/ComponentTypes';

type FieldValue = string | number | boolean;

export interface FieldCondition {
  readonly value?: FieldValue | null;
  /** The name of another field of the component, to compare with in place of `value`. */
  readonly valueFromField?: string;
  readonly operator: Comparer;
}

export interface ComponentCondition {
  readonly key: ComponentKey;
  /** False asks for entities where the component is missing or disabled. */
  readonly enabled: boolean;
  /** Conditions for fields of the component, by name or by a path with dots. All must hold. */
  readonly fieldCondition?: Readonly<Record<string, FieldCondition>>;
}

/** Describes the entities to find. */
export interface EntityQuery {
  readonly type?: string;
  readonly enabledComponents?: readonly ComponentKey[];
  readonly disabledComponents?: readonly ComponentKey[];
  readonly components?: readonly ComponentCondition[];
  /** Flags of the catalogue, such as "isGenerator". */
  readonly templates?: readonly ('isMaxLevel' | 'isGenerator' | 'isChest' | 'isResource')[];
  /** Only the first of these bounds that is not 0 counts. */
  readonly level?: {
    readonly lt?: number;
    readonly lte?: number;
    readonly gt?: number;
    readonly gte?: number;
  };
  readonly line?: string;
  /** Whether all conditions must hold. Otherwise only the first one counts, in the order of the fields above. */
  readonly compositeComponentsCondition?: boolean;
}
