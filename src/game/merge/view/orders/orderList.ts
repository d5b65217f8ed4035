import type { Task } from '#board/tasks/Task';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import type { TaskViewComponent } from '#board/view/tasks/TaskViewComponent';
import { ScrollView } from '#engine/controls/ScrollView';
import { Mask } from '#engine/drawing/Mask';
import type { Size, Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { AnimatedLayout } from '#framework/ui/layouts/AnimatedLayout';
import { ScrollViewControllerComponent } from '#framework/ui/ScrollViewControllerComponent';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { NodeIndicatorComponent } from '#game/kit/indicators/indicators';
import { icon } from '#game/kit/pieces/pictures';
import { pressable } from '#game/kit/pieces/pressable';
import { text } from '#game/kit/pieces/texts';
import { CARD_HEIGHT, orderCard } from './orderCard';
import { TaskPlaceholderViewComponent } from './TaskPlaceholderViewComponent';

export interface OrderList {
  readonly node: Node;
  readonly collection: TaskCollectionViewComponent;
  readonly placeholder: TaskPlaceholderViewComponent;
  /** Adds a card for each order, each with another guest. */
  addOrders(tasks: readonly Task[]): void;
  /** Places the cards side by side or, on a wide screen, one below the other. */
  arrange(room: Vec2 & Size, isWide: boolean): void;
  /**
   * Scrolls to the start of the list if the first order there is complete and no other has changed since. In all other
   * cases, the player can continue to look at another part of the list.
   */
  showReady(): void;
  /** Scrolls to a card. Returns its node, so that the hand can point at it. */
  reveal(card: TaskViewComponent | null): Node | undefined;
}

/** The note that is shown when there are no orders. */
const placeholder = (): Node =>
  picture(
    'board/note-cream',
    { name: 'placeholder', width: 264, height: 102, scale: 0 },
    icon('merge/images/entities/shipping-antiques/shipping-antiques-4', 60, { x: -88, y: 2 }),
    text({ key: 'merge.new_orders_soon' }, { size: 25, x: 34, y: 3, width: 170, height: 90 }),
    has(TaskPlaceholderViewComponent),
  );

/** The height above the cards for the heads and hats of the guests. On a wide screen, it ends behind the awning. */
const HATS = 90;

const TASK = { width: 112, height: 132 };

/**
 * The button before the first order. It is visible while the player can pay for a task of the house, and opens its
 * card.
 */
const houseTask = (): Node =>
  tree(
    'house-task',
    TASK,
    pressable(),
    picture('board/ledge', { width: TASK.width + 8, height: 40, y: 14 }),
    picture('board/note-ready', { width: TASK.width, height: 102, y: -16 }),
    icon('board/pad', 104, { y: 4 }),
    has(ButtonActionComponent, { action: 'ShowInfoTaskWindow' }),
    has(EventComponent, { sender: EventScreenActions.Task }),
    has(NodeIndicatorComponent, { strategy: 'tasks' }),
  );

/** The list of orders above the board. Those that can be completed come first. */
export function orderList(): OrderList {
  // The orders are sorted with complete ones at the end, and shown in reverse. The last price reaches beyond its card.
  const rules = { reverseItems: true, spacing: 8, paddingEnd: 24, animated: true, duration: 0.5 } as const;
  const cards = tree('cards', {}, has(AnimatedLayout, rules));
  const layout = cards.need(AnimatedLayout);
  const task = houseTask();
  const list = tree('tasks', {}, cards, task);
  const collection = list.addComponent(TaskCollectionViewComponent, { layout });
  const nobody = placeholder();
  const node = tree('orders', {}, list, nobody, has(Mask), has(ScrollView, { content: list }));
  const scrollView = node.need(ScrollView);
  const scroll = node.addComponent(ScrollViewControllerComponent, { scrollView });
  const makeRoom = () => {
    const [length, above] = layout.type === 'vertical' ? [TASK.height, HATS] : [TASK.width, 0];
    layout.paddingStart = above + (task.active ? length + rules.spacing : 0);
  };
  task.on('active-changed', makeRoom);
  const arrange = ({ x, y, width, height }: Vec2 & Size, isWide: boolean) => {
    // When the phone is turned, the cards are in their new places at once: the hand may point at one of them.
    const { animated } = layout;
    layout.animated = false;
    Object.assign(node, { x, y, width, height: height + HATS, anchorY: height / 2 / (height + HATS) });
    Object.assign(scrollView, { horizontal: !isWide, vertical: isWide });
    const anchor = isWide ? { anchorX: 0.5, anchorY: 1 } : { anchorX: 0, anchorY: 0.5 };
    Object.assign(cards, anchor, isWide ? { width, height } : { width, height: CARD_HEIGHT });
    Object.assign(list, anchor, isWide ? { x: 0, y: height / 2 + HATS } : { x: -width / 2, y: 0 });
    for (const card of cards.children) Object.assign(card, isWide ? { x: 0 } : { y: 0 });
    layout.type = isWide ? 'vertical' : 'horizontal';
    task.position = isWide
      ? { x: 0, y: -HATS - TASK.height / 2 }
      : { x: TASK.width / 2, y: (TASK.height - CARD_HEIGHT) / 2 };
    makeRoom();
    layout.animated = animated;
  };
  const addOrders = (tasks: readonly Task[]) => {
    const all = [...collection.getTasks(), ...tasks];
    for (const task of tasks) collection.addTaskViews([{ task, view: orderCard(task, all) }]);
  };
  const showReady = () => {
    const orders = collection.getTasks(true);
    const first = orders.at(-1);
    if (first?.isActive && orders.every(({ updatedAt }) => updatedAt <= first.updatedAt))
      void scroll.scrollTo();
  };
  const reveal = (card: TaskViewComponent | null) => {
    // For the first order, scroll to the start, so that the task of the house before it stays visible.
    const isFirst = card === collection.getTopVisibleTaskView();
    if (card) void (isFirst ? scroll.scrollTo() : scroll.scrollToNode(card.node));
    return card?.node;
  };
  const words = nobody.need(TaskPlaceholderViewComponent);
  return { node, collection, placeholder: words, addOrders, arrange, showReady, reveal };
}
