/** The kinds of orders: the `type` of an order, and the key under which its collection is saved. */
export const OrderKeys = {
  /** The main line of orders, in numbered groups. */
  Base: 'base',
  /** For the generators the player has. */
  Middle: 'middle',
  Low: 'low',
  /** For what already stands on the board. */
  Trash: 'trash',
  /** One for each task of the story. */
  Meta: 'meta',
} as const;
export type OrderKeys = (typeof OrderKeys)[keyof typeof OrderKeys];

export interface OrderFile {
  /** In the "merge" bundle, without extension; `{group}` stands for the number of the part. */
  path: string;
  /** The configuration document that, when it is a list, takes the file's place. */
  document: string;
  /** How many further parts are loaded ahead of need. */
  preload?: number;
}

export const orderFiles: Readonly<Record<OrderKeys, OrderFile>> = {
  [OrderKeys.Base]: { path: 'tasks/configs/base/{group}', document: 'orders', preload: 1 },
  [OrderKeys.Middle]: { path: 'tasks/configs/middle/0', document: 'orders-middle' },
  [OrderKeys.Low]: { path: 'tasks/configs/low/0', document: 'orders-low' },
  [OrderKeys.Trash]: { path: 'tasks/configs/trash/0', document: 'orders-trash' },
  [OrderKeys.Meta]: { path: 'tasks/configs/meta/0', document: 'orders-meta' },
};
