const FIRST_SOLD_SLOT = 5;

const PRICES = [
  0, 40, 50, 60, 70, 85, 100, 120, 145, 175, 210, 250, 300, 360, 430, 515, 620, 745, 895, 1075, 1290, 1550,
  1860, 2230, 2675, 3210,
];

export const InventoryConfig = {
  startInventorySlotCount: 4,
  /** The prices in crystals, by the number of the slot. */
  inventorySlotSaleCost: new Map(PRICES.map((price, index) => [FIRST_SOLD_SLOT + index, price])),
} as const;
