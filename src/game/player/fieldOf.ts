import type { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import type { UserItemId, UserItemManager } from '#framework/user-items/UserItemManager';

/** Every field that an item can have; which of them it has depends on its kind. */
type Fields = RestorableCountableUserItem;

export interface ItemField<Name extends keyof Fields, Empty> extends UserItemId {
  readonly attribute: Name;
  /** Stands for it when the player has no such item, or the item no such field. */
  readonly emptyValue: Empty;
}

export function fieldOf<Name extends keyof Fields, Empty>(
  items: Pick<UserItemManager, 'get'> | null | undefined,
  { spec, name, attribute, emptyValue }: ItemField<Name, Empty>,
): NonNullable<Fields[Name]> | Empty {
  const item: Partial<Fields> | null | undefined = items?.get(spec, name);
  return item?.[attribute] ?? emptyValue;
}
