import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import type { Words } from '#game/kit/pieces/texts';
import type { GameOffer } from '../offers/createOfferFactory';
import type { Product } from '../offers/products';

/** Goods that stand together in the shop. */
export interface Shelf {
  readonly title?: Words;
  /** Without any, the shelf is left out. */
  readonly cards: readonly Node[];
  /** How many usual cards one of these is wide. */
  readonly places?: 1 | 3;
  /** Below the cards. */
  readonly foot?: Node;
}

/** Whom the cards ask when they are touched. */
export interface Clerk {
  /** What has been bought flies out of the picture. */
  buy(offer: GameOffer, picture: Node): Promise<void>;
  /** Buys other goods in place of those that are offered now. */
  exchange(product: Product): Promise<void>;
  /** Takes away what is no longer offered. */
  tidy(): void;
  /** Tells about a board item. */
  explain(entityKey: string): unknown;
}

/** What is sold for money, and what for crystals. */
export type DepartmentName = 'inApp' | 'inGame';

/** A part of the shop. It has a tab if there is another one to choose. */
export interface Department {
  readonly name: DepartmentName;
  readonly sign: PicturePath;
  /** Whether the player finds anything there. */
  isOpen(): boolean;
  /** What is offered now. */
  shelves(clerk: Clerk): readonly Shelf[];
}
