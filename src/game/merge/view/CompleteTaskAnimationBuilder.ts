import type { Entity } from '#board/entities/Entity';
import { ChainAnimation } from '#board/animations/CompositeAnimation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { AnimationData, GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import type { Task } from '#board/tasks/Task';
import { MoveBezierAnimation } from '#board/view/animations/flights';
import { AcceptAnimation } from '#board/view/animations/itemAnimations';
import { unawaited } from '#board/view/animations/motion';
import { nodeOf } from '#board/view/nodeOf';
import { spriteNodeOf } from '#board/view/viewOf';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { par, seq, to, wait } from '#engine/runs/steps';
import { type FlyingRewards, fountain } from './FlyingRewards';
import type { OrdersView } from './OrdersView';

const { backIn, sineIn, sineOut } = easings;

/** Between two items that set off for the same order. */
const INTERVAL = 0.08;
const FLIGHT = 0.6;
const COLLAPSE = 0.3;

export interface CompletedOrder {
  readonly task: Task;
  readonly entities: readonly Entity[];
}

export interface CompleteTaskOptions {
  orders: OrdersView;
  rewards: FlyingRewards;
}

/** The items fly to their plates, the guest pays and goes. The board goes on meanwhile. */
export class CompleteTaskAnimationBuilder implements GameActionBuilder<CompletedOrder> {
  constructor(private readonly options: CompleteTaskOptions) {}

  build = (completed: readonly CompletedOrder[]) => completed.map((order) => this.#complete(order));

  #complete({ task, entities }: CompletedOrder): readonly AnimationData[] {
    const { orders, rewards } = this.options;
    const card = orders.release(task);
    if (!card) return [];
    const prices = task.reward.map(({ type, name, amount = 1 }) => ({ type: `${type}/${name}`, amount }));
    for (const price of prices) rewards.hold(price);
    const plates = platesOf(task, card);
    const flights = entities.flatMap((target, i) => {
      const node = nodeOf(target);
      const plate = plates.find(({ type, isTaken }) => type === target.type && !isTaken);
      if (!node || !plate) return [];
      plate.isTaken = true;
      return [{ target, animation: unawaited(deliver({ node, target, plate: plate.node, card, i })) }];
    });
    const arrival = FLIGHT + INTERVAL * (entities.length - 1) + COLLAPSE;
    const leave = async () => {
      await card.run(wait(arrival)).done;
      const button = card.child('body/pay');
      button.stopRuns();
      button.run(to(0.15, { scale: 0 }, backIn));
      await Promise.all(prices.map((price) => rewards.pay(price, button, fountain)));
      await goAway(card);
    };
    return [...flights, { animation: unawaited(new FunctionAnimation(leave)) }];
  }
}

/** In the order in which the card shows them. */
function platesOf({ parts }: Task, card: Node): { type: string; node: Node; isTaken: boolean }[] {
  const types = Object.entries(parts).flatMap(([type, count]) => Array<string>(count).fill(type));
  return card.child('body/parts').children.map((node, i) => ({ type: types[i] ?? '', node, isTaken: false }));
}

interface Delivery {
  target: Entity;
  node: Node;
  plate: Node;
  card: Node;
  i: number;
}

function deliver({ target, node, plate, card, i }: Delivery): ChainAnimation {
  const sprite = spriteNodeOf(target);
  const leave = () => {
    node.touchPaused = true;
    node.zIndex = 20 + i;
    for (const mark of node.children) if (mark !== sprite) mark.active = false;
  };
  const arrive = () => {
    plate.run(par(to(COLLAPSE, { x: 0 }, backIn), seq(wait(0.97 * COLLAPSE), to(0.01, { opacity: 0 }))));
    void new AcceptAnimation(card.child('body'), { scale: 0.94 }).run();
  };
  const bend = [
    [60, 0.3],
    [-35, 0.3],
  ] as const;
  const flight = { delay: i * INTERVAL, duration: FLIGHT, scale: 1.2, points: bend };
  return new ChainAnimation([
    new FunctionAnimation(leave),
    new MoveBezierAnimation(node, plate, flight),
    new FunctionAnimation(arrive),
  ]);
}

/** The guest bows, and the others close the gap. */
async function goAway(card: Node): Promise<void> {
  const guest = card.child('body/guest');
  guest.run(seq(to(0.12, { y: guest.y + 8 }, sineOut), to(0.25, { y: guest.y - 90 }, sineIn)));
  await card.child('body').run(seq(wait(0.3), to(0.25, { scale: 0, opacity: 0 }, backIn))).done;
  await card.run(to(0.2, { width: 0 }, sineOut)).done;
  card.destroy();
}
