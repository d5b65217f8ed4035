import { Canvas } from '#engine/drawing/Canvas';
import type { Node } from '#engine/nodes/Node';
import { defineScene } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import type { Holders } from '#framework/scenes/SceneComponent';
import { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { eventPlace } from '#game/events/widgets/eventPlace';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { cursorHand } from '#game/kit/cursor/cursorHand';
import { NodeIndicatorComponent } from '#game/kit/indicators/indicators';
import { pictureButton } from '#game/kit/pieces/buttons';
import { arrangeCounters } from '#game/kit/pieces/counters';
import { column } from '#game/kit/pieces/layouts';
import { badge } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { ConditionalActiveStateComponent } from '#game/kit/states/ConditionalActiveStateComponent';
import { windowLayers } from '#game/kit/windows/layers';
import { inventorySlot } from '#game/merge/inventory/InventorySlotViewComponent';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { EntityStorageViewComponent } from '#game/merge/storage/EntityStorageViewComponent';
import { besideBoard } from '#game/merge/view/besideBoard';
import { boardGrid } from '#game/merge/view/boardGrid';
import { orderList } from '#game/merge/view/orders/orderList';
import { playerCounters } from '#game/player/counters/playerCounters';
import { UIManagerComponent } from '#game/player/counters/UIManagerComponent';
import { plan } from './plan';
import { TurningDesign } from './TurningDesign';
import { Veranda } from './Veranda';

/** The nodes that tutorials find by name. */
type BoardHolder =
  | keyof ReturnType<typeof hintHolders>
  | 'widgets'
  | 'events'
  | 'cursor'
  | 'storage'
  | 'grid'
  | 'selection'
  | 'energy-button'
  | 'entity-info'
  | 'entity-info-help'
  | 'entity-info-help-button'
  | 'activate-button'
  | 'activate-button-holder'
  | 'unlock-button'
  | 'unlock-button-holder'
  | 'delivery-task-buttons'
  | 'entity-info-tutorial-holder'
  | 'inventory-button'
  | 'inventory-bind-point'
  | 'window-controller';

declare module '#framework/scenes/SceneComponent' {
  interface SceneHolders {
    board: BoardHolder;
  }
}

/** The nodes for hints at several places, so that a hint never covers what it explains. */
const hintHolders = () => ({
  'dialog-top': tree('dialog-top'),
  'dialog-grid-top': tree('dialog-grid-top'),
  'dialog-center': tree('dialog-center'),
  'dialog-bottom': tree('dialog-bottom'),
  'window-dialog-center': tree('window-dialog-center'),
  'window-dialog-bottom': tree('window-dialog-bottom'),
});

function build(): Node {
  const veranda = new Veranda();
  const board = boardGrid();
  const player = playerCounters();
  const orders = orderList();
  const [widgets, events] = [eventPlace('widgets'), eventPlace('events')];
  const side = column({ name: 'side', gap: 4 }, widgets, events, has(TargetComponent, { key: 'toolbox' }));
  events.addComponent(TargetComponent, { key: 'moneyDashWidgetContainer' });
  const cursor = cursorHand();
  const bag = inventorySlot();
  const beside = besideBoard(bag.node);
  // Visible while the player can pay for a task of the house.
  const taskIndicator = badge('!', 'red', { x: 36, y: 40 });
  taskIndicator.addComponent(NodeIndicatorComponent, { strategy: 'tasks' });
  const home = pictureButton(
    icon('board/home', 88),
    { name: 'home-button', width: 100, height: 104 },
    has(ButtonActionComponent, { action: 'LoadMainScene' }),
    has(EventComponent, { sender: 'haverly' }),
    has(TargetComponent, { key: 'tasks' }),
    taskIndicator,
  );
  const shop = pictureButton(
    icon('board/stall', 72),
    { name: 'shop-button', width: 104, height: 94 },
    has(ButtonActionComponent, { action: 'DoShowInGameTabsShopWindow' }),
    has(EventComponent, { sender: 'shop_tabs' }),
  );
  // The cross of the shop is above them.
  for (const node of [player.counters, side, shop]) node.addComponent(LateTapFilter);
  const uiElements = [
    player.level,
    player.counters,
    side,
    beside.storage,
    bag.node,
    home,
    shop,
    beside.panel.node,
  ].map((node) => node.addComponent(UIAnimationComponent, { type: 'fadeOut', duration: 0.3 }));
  const hints = hintHolders();
  const { panel, storage } = beside;
  const layers = windowLayers();
  const holders: Holders<BoardHolder> = {
    widgets,
    events,
    cursor,
    storage,
    grid: board.node,
    selection: board.selection.target,
    'energy-button': player.counters.child('energy-button'),
    'entity-info': panel.node,
    'entity-info-help': panel.help.node,
    'entity-info-help-button': panel.help.node,
    'activate-button': panel.activate.node,
    'activate-button-holder': panel.activate.node,
    'unlock-button': panel.unlock.node,
    'unlock-button-holder': panel.unlock.node,
    'delivery-task-buttons': panel.parts.node,
    'entity-info-tutorial-holder': panel.parts.node,
    'inventory-button': bag.node,
    'inventory-bind-point': bag.node,
    'window-controller': layers[0],
    ...hints,
  };
  const canvas = tree(
    'Canvas',
    {},
    has(Canvas, { fitWidth: true, fitHeight: true }),
    has(TurningDesign),
    has(UIManagerComponent, {
      widgets: player.widgets,
      storage: beside.storage.need(EntityStorageViewComponent),
    }),
    has(UIController, { uiElements }),
    has(KeyboardControllerComponent),
    has(ConditionalActiveStateComponent, { condition: 'ShopAvailableCondition', nodes: [shop] }),
    has(MergeSceneComponent, {
      holders,
      grid: board,
      orders,
      beside,
      inventory: bag,
      cursor: cursor.need(CursorComponent),
    }),
    veranda.wall,
    orders.node,
    veranda.front,
    board.node,
    side,
    player.level,
    player.counters,
    beside.storage,
    beside.panel.node,
    bag.node,
    home,
    shop,
    beside.messages,
    beside.deliveries.node,
    ...layers,
    ...Object.values(hints),
    cursor,
  );
  const arrange = () => {
    const room = plan(canvas, widgets.active && events.active);
    veranda.arrange(canvas, room);
    orders.arrange(room.orders, room.isWide);
    showPlant();
    Object.assign(board.node, room.board);
    side.position = room.widgets;
    side.scale = Math.min(1, room.widgets.height / Math.max(1, side.height));
    player.level.position = room.level;
    player.counters.position = room.counters;
    arrangeCounters(player.counters, room.inRow);
    Object.assign(beside.storage, room.storage);
    bag.node.position = room.bag;
    home.position = room.house;
    Object.assign(shop, room.shop);
    Object.assign(beside.panel.node, room.info);
    const { x, y, scale } = room.board;
    const at = (place: keyof typeof hints, height: number) =>
      (hints[place].position = { x, y: y + height * scale });
    at('dialog-top', 270);
    at('dialog-grid-top', 230);
    at('dialog-center', 0);
    at('dialog-bottom', -330);
    at('window-dialog-center', 60);
    at('window-dialog-bottom', -330);
  };
  const showPlant = () => {
    const { y, height, anchorY } = orders.node;
    veranda.showPlant(y + (1 - anchorY) * height - orders.collection.node.height);
  };
  orders.collection.node.on('size', showPlant);
  canvas.on('size', arrange);
  // The column changes its size when an event begins or ends.
  side.on('size', arrange);
  return tree('Merge', {}, canvas);
}

defineScene('Merge', build, [
  'resources/common',
  'resources/user-items',
  'resources/offers',
  'board',
  'merge/images',
  'merge/prefabs',
  'people/face',
  'people/guests',
  'people/heroes',
  'people/talk',
  'windows',
  'rewards',
]);
