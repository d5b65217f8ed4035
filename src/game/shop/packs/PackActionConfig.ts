import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { Action } from '#framework/actions/Action';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionManager } from '#framework/actions/ActionManager';
import type { ActionTable } from '#framework/actions/ActionNames';
import { StorageCounterCondition } from '#framework/conditions/storedConditions';
import type { DataStorage } from '#framework/storage/DataStorage';
import { RuntimeStorageKey } from '#game/player/StorageConfig';
import type { PackId } from '../offers/OffersConfig';
import { Packs } from './Packs';
import { ShowPackWindowAction } from './ShowPackWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    /** Without an id, the window shows the first available offer. */
    DoShowStarterOfferWindow: { offerId?: PackId };
    ShowMoneyDashOfferWindow: { offerId?: PackId };
    ShowSpecialEnergyOfferWindow: null;
    DoShowSpecialEnergyOfferWindow: null;
  }
}

interface LackOfEnergyOptions {
  readonly packs: Packs;
  readonly storage: DataStorage;
  readonly actionManager: ActionManager;
}

/** Opens the energy shop. Every second time, it opens a special offer instead, if there is one. */
class LackOfEnergyAction extends Action {
  constructor(private readonly options: LackOfEnergyOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { packs, storage, actionManager } = this.options;
    const key = RuntimeStorageKey.NotEnoughEnergyCounter;
    const isSecond = await new StorageCounterCondition({ storage, key, triggerValue: 2, resetOn: 2 }).check();
    const isSpecial = isSecond && packs.get('specialEnergy').length > 0;
    await actionManager.run(isSpecial ? 'ShowSpecialEnergyOfferWindow' : 'ShowEnergyShopWindow');
  }
}

/** @internal */
export const packs = fresh(
  ({ MetaGameManager: { modules }, UserManager }: Services) =>
    new Packs({ modules, items: UserManager.getCurrentUser().items }),
);

const packWindow = {
  items: fresh(({ UserManager }: Services) => UserManager.getCurrentUser().items),
  packs,
  windowManager: DI.cfg('WindowManager'),
  flyingRewards: DI.cfg('FlyingRewards'),
  backdropManager: DI.cfg('BackdropManager'),
};

const buy = answers(ShowPackWindowAction, { buy: 'BuyOffer', leave: null });

/** Actions for offers that cost money and are available for a limited time. */
export const PackActionConfig = {
  DoShowStarterOfferWindow: DI.instance(ShowPackWindowAction, {
    ...packWindow,
    window: 'StarterOffer',
    kind: 'starter',
    caller: buy,
    onSeen: fresh(
      ({ MetaGameManager: { modules } }: Services) =>
        () =>
          modules.updateUserItem.resetState(),
    ),
  }),
  ShowMoneyDashOfferWindow: DI.instance(ShowPackWindowAction, {
    ...packWindow,
    window: 'StarterOffer',
    kind: 'moneyDash',
    caller: buy,
    onSeen: fresh(
      ({ RuntimeStorage: flags }: Services) =>
        () =>
          void flags.setItem(RuntimeStorageKey.ShowMoneyDashOffer, false),
    ),
  }),
  ShowSpecialEnergyOfferWindow: DI.instance(ShowPackWindowAction, {
    ...packWindow,
    window: 'SpecialEnergyOffer',
    kind: 'specialEnergy',
    caller: answers(ShowPackWindowAction, { buy: 'BuyOffer', leave: 'ShowEnergyShopWindow' }),
  }),
  DoShowSpecialEnergyOfferWindow: DI.instance(LackOfEnergyAction, {
    packs,
    storage: DI.cfg('RuntimeStorage'),
    actionManager: DI.cfg('ActionManager'),
  }),
} satisfies Partial<ActionTable>;
