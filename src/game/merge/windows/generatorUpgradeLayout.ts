import { aligned, tree } from '#engine/scenes/tree';
import { card } from '#game/kit/pieces/cards';
import { column, covering, lines } from '#game/kit/pieces/layouts';
import { item } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { tapHint } from '#game/rewards/levels/valueUpLayout';
import { itemInLight } from './itemInLight';

export interface GeneratorUpgradeContent {
  /** The type of the generator, such as "tool-box-5". */
  readonly generator: string;
  readonly level: number;
  /** The items that the level below does not give. */
  readonly newItems: readonly string[];
}

const newItemCard = (name: string) => card('cream', { width: 132, height: 136 }, item(name, 100, { y: 3 }));

/** Shows a generator of a new level, and the new items that it gives. */
export const generatorUpgradeLayout = drawnLayout<GeneratorUpgradeContent>(
  'windows/layouts/generator-upgrade/content',
  ({ generator, level, newItems }) => [
    column(
      { gap: 16 },
      aligned({ top: 330, centerX: 0 }),
      itemInLight(generator),
      text({ key: 'level_x', params: { level } }, { size: 44, over: 'wood' }),
      ...(newItems.length > 0
        ? [
            text({ key: 'merge.generator.new_entities' }, { size: 34, over: 'wood' }),
            lines(4, { gap: 12 }, ...newItems.map(newItemCard)),
          ]
        : []),
    ),
    tapHint(),
  ],
  () => tree('content', {}, covering),
);
