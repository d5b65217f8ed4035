/** Keys of the documents that developers can replace in the developer console. */
export const ConfigServiceKeys = {
  Orders: 'orders',
  OrdersMiddle: 'orders-middle',
  OrdersLow: 'orders-low',
  OrdersTrash: 'orders-trash',
  OrdersMeta: 'orders-meta',
  Tasks: 'tasks',
  DayTaskCollection: 'day-task-collection',
  Scenarios: 'scenarios',
  MetaConversations: 'meta-conversations',
  TaskConversations: 'task-conversations',
  TaskTranslates: 'tasks-translates',
  EntitiesTranslates: 'entities-translates',
  Entities: 'entities',
  State: 'state',
  UserLevel: 'user-level',
  MetaTranslates: 'meta-translates',
  DeliveryTasks: 'delivery-tasks',
  MetaTasks: 'meta-tasks',
  MetaTaskConversations: 'meta-task-conversations',
  MetaTaskTranslates: 'meta-tasks-translates',
  Probability: 'probability',
  EntityProducts: 'entity-products',
  InAppPurchaseAvailable: 'in-app-purchase-available',
  RedirectAvailable: 'redirect-available',
  DailyReward: 'daily-reward',
  EventMoneyDashSets: 'event-money-dash-sets',
  EventMoneyDashRewards: 'event-money-dash-rewards',
} as const;
export type ConfigServiceKeys = (typeof ConfigServiceKeys)[keyof typeof ConfigServiceKeys];

/** These documents are stored, but the game does not read them. */
export const unreadDocuments: readonly ConfigServiceKeys[] = [
  ConfigServiceKeys.EntityProducts,
  ConfigServiceKeys.InAppPurchaseAvailable,
  ConfigServiceKeys.RedirectAvailable,
  ConfigServiceKeys.DailyReward,
];
