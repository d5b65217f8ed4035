import type { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { IEntityInfoProducer } from '../info/EntityInfoProducer';
import type { GeneratorUpgradeContent } from './generatorUpgradeLayout';
import { titleWith } from './titleWith';

type Needed = {
  readonly header: HeaderWindowLayoutComponent;
  readonly content: DrawnLayout<GeneratorUpgradeContent>;
};

export interface ShowGeneratorUpgradeWindowOptions extends WindowActionOptions<Needed> {
  readonly entityInfoProducer: IEntityInfoProducer;
  /** The type of the generator. */
  readonly entityKey?: string;
}

/** Presents a generator of a new level. */
export class ShowGeneratorUpgradeWindowAction extends WindowAction<
  Needed,
  ShowGeneratorUpgradeWindowOptions
> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { entityKey: generator = '', entityInfoProducer: info } = this.options;
    titleWith(window, () => info.getEntityLabel(generator));
    window.getLayout('content').setContent({
      generator,
      level: info.getGeneratorInfo(generator)?.level ?? 1,
      newItems: newItemsOf(generator, info),
    });
  }
}

/** Returns the items that the generator gives and the level below does not. That level may give nothing at all. */
export function newItemsOf(generator: string, info: IEntityInfoProducer): readonly string[] {
  const { level, entities } = info.getGeneratorInfo(generator) ?? { level: 1, entities: [] };
  const below = info.getEntityLine(generator)?.entities[level - 2];
  const known = (below && info.getGeneratorInfo(below)?.entities) || [];
  return entities.filter((item) => !known.includes(item));
}
