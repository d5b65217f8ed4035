declare const carries: unique symbol;

/** The name of a world state that is set. A later payload replaces an earlier one of the same pass. */
export type SetStateName<Data> = (string | symbol) & { readonly [carries]: { set: Data } };

/** The name of a world state that is pushed. Its payload is the list of all records pushed in a pass. */
export type PushedStateName<Item> = (string | symbol) & { readonly [carries]: { pushed: Item } };

export type StateName<Data = unknown> = SetStateName<Data> | PushedStateName<Data>;

/**
 * Gives the name of a state the type of its payload. Equal texts name the same state; every symbol names a state of its
 * own.
 */
export const setState = <Data = object>(name: string | symbol) => name as SetStateName<Data>;
export const pushedState = <Item>(name: string | symbol) => name as PushedStateName<Item>;

/** A message from one system to those after it in the same pass. */
export interface State<Data = unknown> {
  readonly type: string | symbol;
  data: Data;
}
