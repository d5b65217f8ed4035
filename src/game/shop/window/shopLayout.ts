import type { Node } from '#engine/nodes/Node';
import { tree } from '#engine/scenes/tree';
import { column, covering, grid } from '#game/kit/pieces/layouts';
import { type Tab, type TabBarOptions, tabs } from '#game/kit/pieces/tabs';
import { heading } from '#game/kit/pieces/texts';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { CARD } from './goodsCard';
import type { Shelf } from './Shelf';

const GAP = 16;

/** Returns the number of cards in a row: three on a phone, and six on a wide screen. */
const perLine = (width: number): 3 | 6 => (width > 1200 ? 6 : 3);
export const lineWidth = (width: number): number => perLine(width) * (CARD.width + GAP) - GAP;

export interface ShopContent {
  readonly shelves: readonly Shelf[];
  /** Whether the tabs cover the lower end of the content. */
  readonly hasTabs: boolean;
}

/** The shelves of the open department. They are as wide as the window allows. */
export const shopLayout = drawnLayout<ShopContent>(
  'windows/layouts/shop/content',
  ({ shelves, hasTabs }, { node: { width } }) => [
    column(
      { gap: 22, width: lineWidth(width) },
      ...shelves.flatMap(({ title, cards, places = 1, foot }): Node[] => [
        ...(title ? [heading(title, lineWidth(width))] : []),
        grid(perLine(width) / places, { gap: GAP }, ...cards),
        ...(foot ? [foot] : []),
      ]),
      tree('space', { width: 2, height: hasTabs ? 132 : 2 }),
    ),
  ],
);

export interface DepartmentsContent extends Pick<TabBarOptions, 'open' | 'before'> {
  readonly departments: readonly Tab[];
}

/** The tabs for the departments, if there are several. */
export const departmentsLayout = drawnLayout<DepartmentsContent>(
  'windows/layouts/shop/departments',
  ({ departments, ...options }) => (departments.length > 1 ? [tabs(options, ...departments)] : []),
  () => tree('departments', {}, covering),
);
