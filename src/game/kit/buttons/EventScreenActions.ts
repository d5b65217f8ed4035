/** The names of buttons for sounds and analytics. */
export const EventScreenActions = {
  Close: 'close',
  Merge: 'merge',
  Ad: 'ad',
  GetCrystal: 'get_crystal',
  Shop: 'shop',
  Complete: 'complete',
  Task: 'haverly_task',
  Ok: 'ok',
  Accept: 'accept',
  Decline: 'decline',
  FromInventory: 'from_inventory',
  ToInventory: 'to_inventory',
  SaleItem: 'sale_item',
  RestoreItem: 'restore_item',
  DeleteItem: 'delete_item',
  EntityInfo: 'entity_info',
  EntityInfoUnlock: 'entity_info_unlock_button',
  EntityInfoActivate: 'entity_info_activate_button',
  EntityInfoSale: 'entity_info_sale_button',
  EntityInfoUndoSale: 'entity_info_undo_sale_button',
  EntityInfoAdSkip: 'entity_info_ad_skip_button',
  EntityInfoRemove: 'entity_info_remove_button',
  EntityInfoTaskPart: 'entity_info_task_part_button',
  ConversationNext: 'conversation_next_button',
  ConversationSkip: 'conversation_skip_button',
  ShopInAppTab: 'shop_in_app_tab_button',
  ShopRubiesTab: 'shop_rubies_tab_button',
} as const;
export type EventScreenActions = (typeof EventScreenActions)[keyof typeof EventScreenActions];

/** The names of the buttons in the settings. */
export const settingNames = ['language', 'user_name', 'user_id', 'save_progress', 'music', 'sound'] as const;

/** Buttons that open a scene or a window are named after it. */
export const screenNames = [
  'merge',
  'haverly',
  'haverly_task_list',
  'level',
  'settings',
  'shop_tabs',
  'energy',
  'item_info',
] as const;
