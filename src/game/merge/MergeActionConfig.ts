import type { InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import type { Hint } from '#board/systems/merge-help-system/MergeHelpStrategy';
import { nodeOf } from '#board/view/nodeOf';
import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { type ScenarioTarget, TargetResolver } from '#framework/scenarios/TargetResolver';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { WindowAction } from '#framework/ui/windows/WindowAction';
import { metaModule } from '#game/actions/metaModule';
import { keyTargets, orderTargets } from '#game/actions/scenarios/targets';
import { pointAt } from '#game/kit/cursor/pointAt';
import { ComponentGetter } from '#game/values/getters/NodeGetters';
import { MergeSceneComponent } from './MergeSceneComponent';
import { ShowEntityLineWindowAction } from './windows/ShowEntityLineWindowAction';
import { ShowGeneratorUpgradeWindowAction } from './windows/ShowGeneratorUpgradeWindowAction';
import { ShowInventoryWindowAction } from './windows/ShowInventoryWindowAction';
import { type ChestChoice, ShowSelectItemWindowAction } from './windows/ShowSelectItemWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    ShowEntityLineWindow: { entityKey: string };
    ShowItemLineWindow: { entityKey: string };
    ShowDeliveryHelpWindow: null;
    ShowGeneratorUpgradeWindow: { entityKey: string };
    ShowSelectItemWindowAction: ChestChoice;
    ShowInventoryWindow: null;
    ScrollCollectionToTask: { target: ScenarioTarget };
    ScrollTaskCollectionToStart: null;
    ScrollTaskCollectionToFirstTask: null;
    GetEntityFromInventory: { entityId: string };
    /** Sends an input to the board, for a touch or for a button of a window. */
    MergeGameInputAction: { inputType: InputType; data?: InputData };
    /** Shows or hides the pop-up with the items that a delivery still needs. */
    ToggleDeliveryPopup: { toggle?: boolean };
    /**
     * The following actions show or hide the hand that points at a generator, the first order or the way to the house.
     */
    ShowHelpGenerator: { data?: { help?: Hint } };
    HideHelpGenerator: null;
    ShowTasksHelp: null;
    HideTasksHelp: null;
    ShowMetaTaskHelp: null;
    HideMetaTaskHelp: null;
  }
}

/** The item types of the delivery plane, before and after its journey. */
const DELIVERIES: readonly string[] = ['delivery-1', 'delivery-2'];

/** Scrolls the list of orders to one of them. */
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
/** Returns null in other scenes. */
const findBoard = () => scenes.current.findComponent(MergeSceneComponent);

const takeOut = (entityId: string) =>
  boardScene().input(
    InventoryInputHandler.INPUT_TYPE_GET_ITEM,
    { entityId, gridKey: 'tiles' },
    { force: true },
  );

const point = (find: (board: MergeSceneComponent) => Node | null | undefined) => () => {
  const board = findBoard();
  if (board) pointAt(board.cursor, find(board));
};
const hideHand = () => findBoard()?.cursor.hide();

const windowManager = DI.cfg('WindowManager');

/** Actions that the board starts, such as its windows. */
export const MergeActionConfig = {
  /** Explains how to get an item. The delivery plane has no item line, but a window with a text. */
  ShowEntityLineWindow: ({ ActionManager }, { entityKey }) =>
    DELIVERIES.includes(entityKey)
      ? ActionManager.run('ShowDeliveryHelpWindow')
      : ActionManager.run('ShowItemLineWindow', { entityKey }),
  ShowItemLineWindow: DI.instance(ShowEntityLineWindowAction, {
    windowManager,
    window: 'ItemLine',
    entityInfoProducer: DI.cfg('EntityInfoProducer'),
    entityState: metaModule('entityState'),
    rewardsHandler: DI.cfg('RewardsHandler'),
    caller: answers(ShowEntityLineWindowAction, {
      itemInfo: 'ShowEntityLineWindow',
      buy: 'BuyOffer',
      buyReward: 'EntityLineBuyAnimation',
    }),
  }),
  ShowDeliveryHelpWindow: DI.instance(WindowAction, { windowManager, window: 'DeliveryHelp' }),
  ShowGeneratorUpgradeWindow: DI.instance(ShowGeneratorUpgradeWindowAction, {
    windowManager,
    window: 'GeneratorUpgrade',
    entityInfoProducer: DI.cfg('EntityInfoProducer'),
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
    bindPoint: fresh(() => boardScene().holders['inventory-bind-point']),
    takeOut: DI.raw(takeOut),
    caller: answers(ShowInventoryWindowAction, {
      buySlot: 'CheckApplicationPurchase',
      itemInfo: 'ShowEntityLineWindow',
    }),
  }),
  ScrollCollectionToTask: DI.instance(ScrollCollectionToTaskAction, {}),
  ScrollTaskCollectionToStart: () => findBoard()?.orders.node.need(ScrollViewControllerComponent).scrollTo(),
  ScrollTaskCollectionToFirstTask: () => findBoard()?.orders.showReady(),
  GetEntityFromInventory: (_, { entityId }) => takeOut(entityId),
  MergeGameInputAction: (_, { inputType, data }) => boardScene().input(inputType, data),
  ToggleDeliveryPopup: (_, { toggle = false }) => findBoard()?.beside.deliveries.toggle(toggle),
  ShowHelpGenerator(_, { data }) {
    // There is only one hand, so it points at the last of several generators.
    const generator = data?.help?.entities?.at(-1);
    point(() => generator && nodeOf(generator))();
  },
  HideHelpGenerator: hideHand,
  ShowTasksHelp: point(({ orders }) => orders.reveal(orders.collection.getTopVisibleTaskView())),
  HideTasksHelp: hideHand,
  ShowMetaTaskHelp: point(() => keyTargets('tasks')?.[0]),
  HideMetaTaskHelp: hideHand,
} satisfies Partial<ActionTable>;
