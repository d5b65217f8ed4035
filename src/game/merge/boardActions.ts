import type { ActionTable } from '#framework/actions/ActionNames';
import { answers } from '#framework/actions/ActionCaller';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import { Action } from '#framework/actions/Action';
import type { ActionManager } from '#framework/actions/ActionManager';
import { type ScenarioTarget, TargetResolver } from '#framework/scenarios/TargetResolver';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { metaModule } from '#game/actions/metaModule';
import { ComponentGetter } from '#game/values/getters/NodeGetters';
import { orderTargets } from '#game/actions/scenarios/targets';
import { MergeSceneComponent } from './MergeSceneComponent';
import { ShowEntityLineWindowAction } from './windows/ShowEntityLineWindowAction';
import { ShowInventoryWindowAction } from './windows/ShowInventoryWindowAction';
import { type ChestChoice, ShowSelectItemWindowAction } from './windows/ShowSelectItemWindowAction';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowEntityLineWindow: { entityKey: string };
    ShowItemLineWindow: { entityKey: string };
    ShowDeliveryHelpWindow: null;
    ShowSelectItemWindowAction: ChestChoice;
    ShowInventoryWindow: null;
    ScrollCollectionToTask: { target: ScenarioTarget };
  }
}

/** The items that stand for the delivery plane. */
const DELIVERIES: readonly string[] = ['delivery-1', 'delivery-2'];

/** Tells how an item is got. The plane has no line: it is explained in words. */
class ShowEntityHelpAction extends Action {
  constructor(
    private readonly options: { readonly actionManager: ActionManager; readonly entityKey: string },
  ) {
    super();
  }

  override async run(): Promise<void> {
    const { actionManager, entityKey } = this.options;
    if (DELIVERIES.includes(entityKey)) await actionManager.run('ShowDeliveryHelpWindow');
    else await actionManager.run('ShowItemLineWindow', { entityKey });
  }
}

/** Brings an order of the board into sight. */
class ScrollCollectionToTaskAction extends Action {
  constructor(private readonly options: { readonly target?: ScenarioTarget }) {
    super();
  }

  override async run(): Promise<void> {
    const [card] = new TargetResolver([orderTargets]).resolveTarget(this.options.target);
    if (card) await new ComponentGetter(ScrollViewControllerComponent).get().scrollToNode(card);
  }
}

const boardScene = () => new ComponentGetter(MergeSceneComponent).get();

const windowManager = DI.cfg('WindowManager');

/** Actions that the board starts, such as its windows. */
export const boardActions = {
  ShowEntityLineWindow: DI.partial(ShowEntityHelpAction, {
    actionManager: DI.cfg('ActionManager'),
  }),
  ShowItemLineWindow: DI.instance(ShowEntityLineWindowAction, {
    windowManager,
    window: 'ItemLine',
    entityInfoProducer: DI.cfg('EntityInfoProducer'),
    entityState: metaModule('entityState'),
    rewardsHandler: DI.cfg('RewardsHandler'),
    caller: answers(ShowEntityLineWindowAction, { itemInfo: 'ShowEntityLineWindow' }),
  }),
  ShowDeliveryHelpWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'DeliveryHelp',
    caller: answers(ShowHelpWindowAction, { button: null }),
  }),
  ShowSelectItemWindowAction: DI.instance(ShowSelectItemWindowAction, {
    windowManager,
    window: 'SelectItem',
  }),
  ShowInventoryWindow: DI.instance(ShowInventoryWindowAction, {
    windowManager,
    window: 'Inventory',
    inventory: metaModule('inventory'),
    offers: metaModule('offers'),
    bindPoint: fresh(() => boardScene().inventory.node),
    takeOut: fresh(
      () => (entityId: string) =>
        boardScene().input(
          InventoryInputHandler.INPUT_TYPE_GET_ITEM,
          { entityId, gridKey: 'tiles' },
          { force: true },
        ),
    ),
    caller: answers(ShowInventoryWindowAction, {
      buySlot: 'CheckApplicationPurchase',
      itemInfo: 'ShowEntityLineWindow',
    }),
  }),
  ScrollCollectionToTask: DI.instance(ScrollCollectionToTaskAction, {}),
} satisfies Partial<ActionTable>;
