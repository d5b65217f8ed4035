import { Canvas } from '#engine/drawing/Canvas';
import type { Node } from '#engine/nodes/Node';
import { defineScene } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { besideBoard } from '../../merge/view/besideBoard';
import { boardGrid } from '../../merge/view/boardGrid';
import { orderList } from '../../merge/view/orders/orderList';
import { plan } from './plan';
import { TurningDesign } from './TurningDesign';
import { Veranda } from './Veranda';
import { cursorHand } from '../../ui/cursor/cursorHand';
import { inventorySlot } from '../../ui/inventory/InventorySlotViewComponent';
import { playerCounters } from '../../ui/user-items/playerCounters';
import { UIManagerComponent } from '../../ui/user-items/UIManagerComponent';
import { windowLayers } from '../../windows/stack/layers';
import { MergeSceneComponent } from './MergeSceneComponent';

function build(): Node {
  const veranda = new Veranda();
  const board = boardGrid();
  const player = playerCounters();
  const orders = orderList();
  const beside = besideBoard();
  const widgets = tree('widgets', { y: 46 });
  const events = tree('events', { y: -46 });
  const side = tree('side', {}, widgets, events);
  const cursor = cursorHand();
  const holders = [widgets, events, cursor].map((node) => ({ key: node.name, node }));
  const bag = inventorySlot().node;
  const uiElements = [player.level, player.counters, side, beside.storage, bag, beside.panel.node].map(
    (node) => node.addComponent(UIAnimationComponent, { type: 'fadeOut', duration: 0.3 }),
  );
  const canvas = tree(
    'Canvas',
    {},
    has(Canvas, { fitWidth: true, fitHeight: true }),
    has(TurningDesign),
    has(UIManagerComponent, { widgets: player.widgets }),
    has(UIController, { uiElements }),
    has(KeyboardControllerComponent),
    has(MergeSceneComponent, { holders, grid: board, orders, beside }),
    veranda.wall,
    orders.node,
    veranda.front,
    board.node,
    side,
    player.level,
    player.counters,
    beside.storage,
    beside.panel.node,
    bag,
    beside.messages,
    ...windowLayers(),
    cursor,
  );
  canvas.on('size', () => {
    const places = plan(canvas);
    veranda.arrange(canvas, places);
    orders.arrange(places.orders, places.isWide);
    board.node.position = places.board;
    side.position = places.widgets;
    player.level.position = places.level;
    player.counters.position = places.counters;
    beside.storage.position = places.storage;
    bag.position = places.bag;
    Object.assign(beside.panel.node, places.info);
  });
  return tree('Merge', {}, canvas);
}

defineScene('Merge', build, [
  'resources/common',
  'resources/user-items',
  'resources/offers',
  'board',
  'merge/images',
  'people/face',
  'people/guests',
  'windows',
]);
