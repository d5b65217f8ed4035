/** The place in a scene over which the inventory window opens. */
export const inventoryBindPoint = 'inventory-bind-point';
