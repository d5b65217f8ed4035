import { guests, type Guest } from '#content/people/cast';
import type { RewardEntry, Task } from '#board/tasks/Task';
import type { Node } from '#engine/nodes/Node';
import { UserItemName } from '../../configs/UserItemConfig';
import { arrangeOrders, type Order, orderCard, orderList } from '../../scenes/board/orders';

const GUESTS = Object.keys(guests) as Guest[];

/** For the same order always the same guest. */
function guestOf({ type, id }: Task): Guest {
  let sum = 0;
  for (const letter of `${type}${id}`) sum = (sum * 31 + letter.charCodeAt(0)) % 9973;
  return GUESTS[sum % GUESTS.length]!;
}

const amountOf = (rewards: readonly RewardEntry[], name: string): number =>
  rewards.reduce((sum, reward) => sum + (reward.name === name ? (reward.amount ?? 1) : 0), 0);

/** One plate for each wanted item: two of a kind have two. */
const partsOf = ({ parts, state }: Task): Order['parts'] =>
  Object.entries(parts).flatMap(([type, count]) =>
    Array.from({ length: count }, (_, i) => [type, i < (state[type] ?? 0)] as const),
  );

function orderOf(task: Task): Order {
  const coins = amountOf(task.reward, UserItemName.Coin);
  return { guest: guestOf(task), parts: partsOf(task), coins, isForHouse: coins === 0 };
}

/** The guests above the board, each with what they want. */
export class OrdersView {
  readonly node: Node = orderList([]);
  readonly #cards = new Map<Task, { node: Node; look: string }>();
  /** Called when the card of an order is touched, finished or not. */
  onTouch: (task: Task) => void = () => {};

  /** Cards of orders that have changed are drawn anew; the others stay. */
  show(tasks: readonly Task[]): void {
    for (const [task, { node }] of this.#cards)
      if (!tasks.includes(task)) {
        node.destroy();
        this.#cards.delete(task);
      }
    tasks.forEach((task, place) => this.#draw(task, place));
  }

  arrange(room: Pick<Node, 'x' | 'y' | 'width' | 'height'>, isWide: boolean): void {
    const { x, y, width, height } = room;
    Object.assign(this.node, { x, y, width, height });
    arrangeOrders(this.node, isWide);
  }

  #draw(task: Task, place: number): void {
    const order = orderOf(task);
    const look = JSON.stringify(order);
    const known = this.#cards.get(task);
    if (known?.look === look) return;
    known?.node.destroy();
    const node = orderCard(order);
    node.on('click', () => this.onTouch(task));
    this.node.child('tasks').addChild(node, place);
    this.#cards.set(task, { node, look });
  }
}
