declare const carries: unique symbol;

/** Names a world state that holds one payload: the last one set wins. */
export type SetStateName<Data> = (string | symbol) & { readonly [carries]: { set: Data } };

/** Names a world state that gathers a list while a pass lasts. */
export type PushedStateName<Item> = (string | symbol) & { readonly [carries]: { pushed: Item } };

export type StateName<Data = unknown> = SetStateName<Data> | PushedStateName<Data>;

/** A state name with the type of its payload. A text equals any equal text, a `Symbol` only itself. */
export const setState = <Data = object>(name: string | symbol) => name as SetStateName<Data>;
export const pushedState = <Item>(name: string | symbol) => name as PushedStateName<Item>;

/** What one system tells the systems after it in the same pass. */
export interface State<Data = unknown> {
  readonly type: string | symbol;
  data: Data;
}
