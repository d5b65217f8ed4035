import type { Node } from '#engine/nodes/Node';
import { inBackground } from '#framework/inBackground';
import { isDone } from '#framework/shop/purchaseActions';
import type { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { RewardAmount } from '#game/player/Reward';
import type { RewardsHandler } from '#game/rewards/RewardsHandler';
import { contentOf, type GameOffer } from '#game/shop/offers/createOfferFactory';
import type { Buy } from '#game/shop/tags/saleButton';
import { canClaimFind, claimFind } from '../info/claimFind';
import type { IEntityInfoProducer } from '../info/EntityInfoProducer';
import { EntityState, type EntityStateMetaModule } from '../modules/EntityStateMetaModule';
import type { ItemLineContent, LineStep, Relative } from './itemLineLayout';
import { titleWith } from './titleWith';

type Needed = {
  readonly header: HeaderWindowLayoutComponent;
  readonly content: DrawnLayout<ItemLineContent>;
};

/** The requests that the window can make, with their data. */
interface Outcomes {
  /** The player asks about another item. */
  itemInfo: { entityKey: string };
  /** The player pays for an item that is on sale. */
  buy: { offer: GameOffer };
  /** The player has got a reward or a bought item, which flies out of its card. */
  buyReward: { items: readonly RewardAmount[]; node: Node };
}

export interface ShowEntityLineWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly entityInfoProducer: IEntityInfoProducer;
  readonly entityState: EntityStateMetaModule;
  readonly rewardsHandler: Pick<RewardsHandler, 'take'>;
  /** The type of the item whose line is shown. */
  readonly entityKey?: string;
}

const titles = {
  parents: 'merge.entityLine.entityList.parents',
  children: 'merge.entityLine.entityList.children',
} as const;

/** Shows the line of an item, where it comes from and what it gives. */
export class ShowEntityLineWindowAction extends WindowAction<Needed, ShowEntityLineWindowOptions> {
  #flying = 0;

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { entityKey = '', entityInfoProducer: info } = this.options;
    titleWith(window, () => info.getEntityLabel(entityKey, true));
    const show = () => window.getLayout('content').setContent(this.#describe(entityKey, show));
    show();
  }

  #describe(entityKey: string, refresh: () => void): ItemLineContent {
    const { entityInfoProducer: info } = this.options;
    const line = info.getEntityLine(entityKey)?.entities ?? [entityKey];
    return {
      steps: line.map((item) => this.#stepOf(item, item === entityKey, refresh)),
      relatives: this.#relativesOf(entityKey),
    };
  }

  #stepOf(item: string, isHere: boolean, refresh: () => void): LineStep {
    const { entityState, rewardsHandler } = this.options;
    const isKnown = isHere || entityState.hasState(item, EntityState.Opened);
    const step = { item, isKnown, isHere, buy: this.#buy };
    if (!canClaimFind(item, entityState)) return step;
    const claim = async (node: Node) => {
      claimFind(item, entityState, rewardsHandler);
      node.active = false;
      const items = [{ spec: 'resources', name: 'crystal', amount: 1 }] as const;
      this.#flying++;
      await this.options.caller.run('buyReward', { items, node });
      // Update the window only now. The price of an item on sale appears in the place of the reward, and a quick second
      // tap would buy the item.
      if (--this.#flying === 0 && node.isValid) refresh();
    };
    return { ...step, claim };
  }

  readonly #buy: Buy = async (offer, node) => {
    const { caller } = this.options;
    const name = contentOf(offer)?.entityKey;
    if (!name || !(await isDone(caller.run('buy', { offer })))) return;
    inBackground(caller.run('buyReward', { items: [{ spec: 'entities', name, amount: 1 }], node }));
  };

  #relativesOf(entityKey: string): ItemLineContent['relatives'] {
    const { entityInfoProducer: info } = this.options;
    const config = info.getEntityConfig(entityKey);
    if (config?.isResource) return [];
    const source = info.getGenerators(entityKey)?.[0];
    const parents = source ? [this.#parentOf(source)] : [];
    const given = config?.isGenerator || config?.isChest ? info.getGeneratorInfo(entityKey) : null;
    const children = given?.entities.map((item) => ({ item, isKnown: true })) ?? [];
    return [
      // For generators that stay on the board, no sources are shown.
      { title: { key: titles.parents }, items: given && !given.isRemovable ? [] : parents },
      { title: { key: titles.children }, items: children },
    ].filter(({ items }) => items.length > 0);
  }

  #parentOf(item: string): Relative {
    const { entityState, entityInfoProducer } = this.options;
    const isKnown =
      (entityInfoProducer.getEntityConfig(item)?.alwaysOpenedState.asParent ?? false) ||
      entityState.hasState(item, EntityState.Opened);
    const info = () => this.options.caller.run('itemInfo', { entityKey: item });
    return isKnown ? { item, isKnown, info } : { item, isKnown };
  }
}
