/** An item that the player can buy for crystals. */
export interface EntityProduct {
  id: string;
  entityKey: string;
  line: string;
  level: number;
  price: number;
  isFlashSaleProduct?: true;
}

type Prices = readonly number[];

const BOX_PRICES = [20, 40, 75, 135, 240, 430, 770, 1380, 2480, 4460];
const RARE_PRICES = [12, 22, 35, 50, 85, 145, 235, 360, 525];
const SOURCE_PRICES = [7, 12, 19, 28, 47];

const FLASH_SALE = true;

/** The prices of each line, by level. Only lines with this mark are offered in flash sales. */
const PRODUCT_LINES: readonly (readonly [line: string, prices: Prices, flashSale?: typeof FLASH_SALE])[] = [
  ['coin', [1, 1, 1, 2, 3]],
  ['ruby', [1, 3, 7, 15, 31]],
  ['energy', [1, 1, 2, 4, 10]],
  ['chest', [120, 240]],
  ['magic-chest', [140, 280]],
  ['energy-box', [10]],
  ['money-case', [20]],
  ['ruby-chest', [10]],
  ['choice-item-box', [10]],
  ['improved-choice-item-box', [20]],
  ['magic-choice-item-box', [10]],
  ['improved-magic-choice-item-box', [20]],
  ['choice-chest', [25]],
  ['magic-choice-chest', [30]],
  ['shipping-item-box', [5]],
  ['sculpt-item-box', [5]],
  ['paint-item-box', [5]],
  ['garden-item-box', [5]],
  ['fridge-item-box', [5]],
  ['diving-item-box', [5]],
  ['souvenir-item-box', [5]],
  ['shipping-box', BOX_PRICES],
  ['shipping-antiques', [1, 2, 3, 5, 9, 14, 20, 34, 58, 94, 144, 210, 294, 392], FLASH_SALE],
  ['shipping-jewelry', [5, 9, 14, 20, 34, 58], FLASH_SALE],
  ['tool-box', BOX_PRICES],
  ['tool-sculpt', [1, 2, 3, 6, 10, 16, 24, 40, 69, 112, 172, 252], FLASH_SALE],
  ['tool-dye', [6, 10, 16, 24, 40], FLASH_SALE],
  ['tool-paint', [10, 18, 28, 40, 68], FLASH_SALE],
  ['garden-box', BOX_PRICES],
  ['garden-tool', [1, 2, 4, 7, 12, 19, 28, 47, 81, 131, 201, 294, 411, 548], FLASH_SALE],
  ['garden-seedbag', SOURCE_PRICES, FLASH_SALE],
  ['seedbag-bush', RARE_PRICES.slice(0, 6), FLASH_SALE],
  ['seedbag-flowers', RARE_PRICES.slice(0, 5), FLASH_SALE],
  ['palm-box', BOX_PRICES.slice(0, 9)],
  ['palm-coconut', [6, 10, 18, 28, 40, 68, 116, 188], FLASH_SALE],
  ['fridge-box', BOX_PRICES],
  ['fridge-food', [1, 3, 4, 8, 14, 22, 32, 54, 92, 150, 230, 336, 470], FLASH_SALE],
  ['fridge-drink', [8, 14, 22, 32, 54], FLASH_SALE],
  ['diving-box', BOX_PRICES],
  ['diving-equip', [1, 3, 5, 9, 16, 25, 36, 61, 104, 169, 259, 378], FLASH_SALE],
  ['diving-underwater', [9, 16, 25, 36, 61], FLASH_SALE],
  ['souvenir-box', BOX_PRICES],
  ['souvenir-giftbox', SOURCE_PRICES, FLASH_SALE],
  ['souvenir-gift', RARE_PRICES, FLASH_SALE],
  ['souvenir-chess', SOURCE_PRICES, FLASH_SALE],
  ['souvenir-pieces', RARE_PRICES.slice(0, 6), FLASH_SALE],
  ['dog-items', RARE_PRICES.slice(0, 8)],
  ['foodtruck-box', RARE_PRICES.slice(0, 4)],
  ['foodtruck-item', RARE_PRICES.slice(0, 8)],
  ['egypt-item', RARE_PRICES],
  ['camera-item', RARE_PRICES.slice(0, 4)],
  ['camera-photo', RARE_PRICES.slice(0, 8)],
  ['jukebox-item', RARE_PRICES.slice(0, 8)],
];

const product = (line: string, level: number, price: number): EntityProduct => {
  const type = `${line}-${level}`;
  return { id: type, entityKey: type, line, level, price };
};

export const EntityProductsConfig: readonly EntityProduct[] = PRODUCT_LINES.flatMap(
  ([line, prices, isFlashSaleProduct]) =>
    prices.map((price, index) => ({
      ...product(line, index + 1, price),
      ...(isFlashSaleProduct && { isFlashSaleProduct }),
    })),
);

export const FreeEntityProductsConfig: readonly EntityProduct[] = [product('daily-case', 1, 0)];
