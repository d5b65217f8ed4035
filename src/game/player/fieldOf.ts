import type { RestorableCountableUserItem } from '#framework/user-items/RestorableCountableUserItem';
import type { UserItemId, UserItemManager } from '#framework/user-items/UserItemManager';

/** All fields that items can have. The kind of an item decides which of them it has. */
type Fields = RestorableCountableUserItem;

export interface ItemField<Name extends keyof Fields, Empty> extends UserItemId {
  readonly attribute: Name;
  /** The value if the player does not have the item, or the item does not have the field. */
  readonly emptyValue: Empty;
}

export function fieldOf<Name extends keyof Fields, Empty>(
  items: Pick<UserItemManager, 'get'> | null | undefined,
  { spec, name, attribute, emptyValue }: ItemField<Name, Empty>,
): NonNullable<Fields[Name]> | Empty {
  const item: Partial<Fields> | null | undefined = items?.get(spec, name);
  return item?.[attribute] ?? emptyValue;
}
