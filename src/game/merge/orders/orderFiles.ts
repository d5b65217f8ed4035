/** The kinds of orders: the `type` of an order, and the key under which its collection is saved. */
export const OrderKeys = {
  /** The main line of orders, in numbered groups. */
  Base: 'base',
  /** Orders for the generators that the player has. */
  Middle: 'middle',
  Low: 'low',
  /** Orders for items that are already on the board. */
  Trash: 'trash',
  /** Orders of the story, one for each task. */
  Meta: 'meta',
} as const;
export type OrderKeys = (typeof OrderKeys)[keyof typeof OrderKeys];

export interface OrderFile {
  /** The path in the "merge" bundle, without extension. `{group}` stands for the number of the part. */
  path: string;
  /** The configuration document that replaces the file if it is a list. */
  document: string;
  /** The number of further parts that are loaded in advance. */
  preload?: number;
}

export const orderFiles: Readonly<Record<OrderKeys, OrderFile>> = {
  [OrderKeys.Base]: { path: 'tasks/configs/base/{group}', document: 'orders', preload: 1 },
  [OrderKeys.Middle]: { path: 'tasks/configs/middle/0', document: 'orders-middle' },
  [OrderKeys.Low]: { path: 'tasks/configs/low/0', document: 'orders-low' },
  [OrderKeys.Trash]: { path: 'tasks/configs/trash/0', document: 'orders-trash' },
  [OrderKeys.Meta]: { path: 'tasks/configs/meta/0', document: 'orders-meta' },
};
