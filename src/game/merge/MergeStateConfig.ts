import type { GridData } from '#board/systems/load/GridData';

type Placed = NonNullable<NonNullable<GridData['cells']>[number]['entity']>;

/**
 * A closed box. The item that comes out of it is locked by a web. `boxWeb` is the number of the web that is drawn over
 * the box.
 */
const box =
  (type: string) =>
  (inner: string, boxWeb?: number): Placed => ({
    type,
    box: { entities: { [inner]: { options: { web: {} } } }, ...(boxWeb !== undefined && { boxWeb }) },
  });

const box1 = box('box-1');
const box2 = box('box-2');
const box3 = box('box-3');

// prettier-ignore
const rows: readonly (readonly Placed[])[] = [
  [
    box1('garden-tool-4', 0), box2('tool-sculpt-8'), box2('shipping-antiques-6', 2), box3('tool-box-3', 1),
    box1('garden-box-1'), box3('fridge-box-1'), box3('diving-box-1', 4),
  ],
  [
    box3('shipping-jewelry-3', 1), box1('shipping-jewelry-5', 4), box1('shipping-antiques-3'), box2('tool-box-2'),
    box1('tool-sculpt-4', 1), box3('garden-box-2'), box3('shipping-box-4', 1),
  ],
  [
    box1('shipping-antiques-5'), box2('shipping-antiques-6'), box1('shipping-antiques-7', 4),
    box1('shipping-antiques-6'), box3('tool-box-1', 2), box3('garden-tool-6'), box2('fridge-drink-4', 0),
  ],
  [
    box1('coin-1', 2), { type: 'shipping-box-1' }, box3('shipping-antiques-3', 2), box2('shipping-antiques-4', 0),
    box1('shipping-antiques-5'), box2('shipping-antiques-9', 1), box1('diving-underwater-3'),
  ],
  [
    box1('shipping-antiques-2'), { type: 'shipping-box-1', web: {} }, box1('shipping-box-2'), box1('shipping-box-3'),
    box2('shipping-jewelry-3', 0), box2('garden-box-3'), box3('garden-seedbag-4', 1),
  ],
  [
    box2('tool-dye-4', 0), box2('souvenir-box-1'), box2('shipping-jewelry-3', 1), box3('shipping-jewelry-4', 1),
    box3('garden-tool-7', 2), box1('palm-box-4'), box1('seedbag-flowers-4'),
  ],
  [
    box2('fridge-box-3', 2), box3('souvenir-giftbox-4', 1), box1('souvenir-box-2'), box3('tool-sculpt-5', 0),
    box3('palm-box-1'), box3('palm-box-2'), box2('palm-box-3', 2),
  ],
  [
    box2('diving-box-2'), box3('diving-box-3', 5), box2('souvenir-box-3'), box2('souvenir-box-4', 1),
    box3('souvenir-gift-7', 0), box3('palm-coconut-1', 1), box3('tool-sculpt-10'),
  ],
  [
    box2('diving-equip-6', 0), box3('fridge-food-6'), box2('fridge-box-2', 2), box2('souvenir-gift-4'),
    box2('souvenir-pieces-5', 0), box1('garden-tool-12'), box2('shipping-antiques-13', 2),
  ],
];

/** The board of a new player, from the top left. */
export const MergeStateConfig: { readonly tiles: GridData } = {
  tiles: {
    rows: rows.length,
    cols: rows[0]!.length,
    cells: rows.flatMap((entities, row) => entities.map((entity, col) => ({ row, col, entity }))),
  },
};
