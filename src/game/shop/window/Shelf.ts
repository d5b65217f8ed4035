import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import type { Words } from '#game/kit/pieces/texts';
import type { GameOffer } from '../offers/createOfferFactory';
import type { Product } from '../offers/products';

/** A group of goods in the shop. */
export interface Shelf {
  /** Only a shelf with a name can be shown without the others. */
  readonly name?: 'crystal';
  readonly title?: Words;
  /** Without cards, the shelf is not shown. */
  readonly cards: readonly Node[];
  /** The width of each card, in usual cards. */
  readonly places?: 1 | 3;
  /** The node below the cards. */
  readonly foot?: Node;
}

/** The functions that the cards call when they are touched. */
export interface Clerk {
  /** Buys an offer. The goods fly out of the picture. */
  buy(offer: GameOffer, picture: Node): Promise<void>;
  /** Buys the product that replaces the present goods by others. */
  exchange(product: Product): Promise<void>;
  /** Removes goods that are no longer offered. */
  tidy(): void;
  /** Explains a board item. */
  explain(entityKey: string): unknown;
}

/** The departments of the shop: "inApp" sells for money, "inGame" for crystals. */
export type DepartmentName = 'inApp' | 'inGame';

/** A part of the shop. It has a tab if the shop has more than one. */
export interface Department {
  readonly name: DepartmentName;
  readonly sign: PicturePath;
  /** Returns whether the department has anything for the player. */
  isOpen(): boolean;
  /** Returns the present goods. */
  shelves(clerk: Clerk): readonly Shelf[];
}
