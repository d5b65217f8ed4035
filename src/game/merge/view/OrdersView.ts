import { guests, type Guest } from '#content/people/cast';
import type { RewardEntry, Task } from '#board/tasks/Task';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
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
  readonly #leaving = new WeakSet<Node>();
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

  /** Hands over the card of an order that is done with. It keeps its place until it is destroyed. */
  release(task: Task): Node | null {
    const card = this.#cards.get(task)?.node ?? null;
    this.#cards.delete(task);
    if (!card) return null;
    card.touchPaused = true;
    this.#leaving.add(card);
    return card;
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
    this.#insert(node, place);
    if (!known) comeIn(node);
    this.#cards.set(task, { node, look });
  }

  /** Cards that are about to leave do not count, and keep their places. */
  #insert(node: Node, place: number): void {
    const list = this.node.child('tasks');
    const isLeaving = (index: number) => this.#leaving.has(list.children[index]!);
    let index = 0;
    for (let left = place; index < list.children.length && (left > 0 || isLeaving(index)); index++)
      if (!isLeaving(index)) left--;
    list.addChild(node, index);
  }
}

/** The guest rises behind the counter and lays the order down. */
function comeIn(card: Node): void {
  const [guest, body] = [card.child('body/guest'), card.child('body')];
  const { y } = guest;
  guest.y = y - 90;
  guest.run(to(0.35, { y }, easings.backOut));
  body.opacity = 0;
  body.run(to(0.2, { opacity: 255 }));
}
