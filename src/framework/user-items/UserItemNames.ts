/**
 * The names that items of each spec may have. The game declares its own, so that the compiler finds an item that does
 * not exist in any table of rewards, offers or rules.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface UserItemNames {}

/** Identifies an item of the game. */
export type ItemRef = {
  [Spec in keyof UserItemNames]: { readonly spec: Spec; readonly name: UserItemNames[Spec] };
}[keyof UserItemNames];

/** An amount of an item. */
export type ItemAmount = ItemRef & { readonly amount: number };

/** The key of an item in events and sets. */
export const itemKey = ({ spec, name }: { spec: string; name: string }): string => `${spec}:${name}`;
