/**
 * The names that items of each spec may have. The game declares its own, so that the compiler finds an item that does
 * not exist in any table of rewards, offers or rules.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface UserItemNames {}

/** Which item of the game. */
export type ItemRef = {
  [Spec in keyof UserItemNames]: { readonly spec: Spec; readonly name: UserItemNames[Spec] };
}[keyof UserItemNames];

/** So many of it. */
export type ItemAmount = ItemRef & { readonly amount: number };

/** Names an item in events and sets of flags. */
export const itemKey = ({ spec, name }: { spec: string; name: string }): string => `${spec}:${name}`;
