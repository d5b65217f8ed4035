import { ChainAnimation, GroupAnimation } from '#board/animations/CompositeAnimation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Entity } from '#board/entities/Entity';
import type { AnimationData, GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import type { Task } from '#board/tasks/Task';
import { MoveBezierAnimation, MoveToPositionAnimation } from '#board/view/animations/flights';
import { AcceptAnimation, FadeAnimation } from '#board/view/animations/itemAnimations';
import { unawaited } from '#board/view/animations/motion';
import { nodeOf } from '#board/view/nodeOf';
import type { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import type { TaskViewComponent } from '#board/view/tasks/TaskViewComponent';
import { spriteNodeOf } from '#board/view/viewOf';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { inBackground } from '#framework/inBackground';
import { type FlyingRewards, fountain } from '#game/rewards/view/FlyingRewards';

/** Seconds between the starts of two items that fly to the same order. */
const INTERVAL = 0.08;

export interface CompletedOrder {
  readonly task: Task;
  readonly entities: readonly Entity[];
}

export interface CompleteTaskOptions {
  collection: TaskCollectionViewComponent;
  rewards: FlyingRewards;
}

/**
 * Lets the items fly to their plates, and then the guest pay and leave. The board does not wait for this. `TaskSystem`
 * does not destroy the nodes of the items, so this builder does it in any case.
 */
export class CompleteTaskAnimationBuilder implements GameActionBuilder<CompletedOrder> {
  constructor(private readonly options: CompleteTaskOptions) {}

  build = (completed: readonly CompletedOrder[]) => completed.map((order) => this.#complete(order));

  #complete({ task, entities }: CompletedOrder): readonly AnimationData[] {
    const { collection, rewards } = this.options;
    const view = collection.getTaskView(task);
    if (!view) {
      for (const entity of entities) nodeOf(entity)?.destroy();
      return [];
    }
    view.node.touchPaused = true;
    for (const reward of task.reward) rewards.hold(reward);
    const flights = deliveries(view, entities);
    const pay = () => {
      const shown = task.reward.map((reward, i) => ({ ...reward, source: view.rewards[i] ?? view.node }));
      return rewards.pay(shown, view.node, fountain);
    };
    const leave = new ChainAnimation([
      new GroupAnimation(flights.map(({ animation }) => new FunctionAnimation(() => animation.settled))),
      // The guest leaves while the reward is still flying to its counter.
      new FunctionAnimation(() => inBackground(pay())),
      new FunctionAnimation(() => collection.removeTaskView(task)),
    ]);
    return [...flights, { animation: unawaited(leave) }];
  }
}

/** Lets each item fly to its own plate. */
function deliveries(view: TaskViewComponent, entities: readonly Entity[]): readonly AnimationData[] {
  const taken = new Set<Node>();
  return entities.flatMap((target): AnimationData[] => {
    const node = nodeOf(target);
    const plate = view.getPartViews(target.type).find((part) => !taken.has(part.node))?.node;
    if (!node) return [];
    if (!plate) {
      node.destroy();
      return [];
    }
    const place = taken.size;
    taken.add(plate);
    const sprite = spriteNodeOf(target);
    const leave = () => {
      node.touchPaused = true;
      node.zIndex = 20 + place;
      for (const mark of node.children) if (mark !== sprite) mark.active = false;
    };
    const flight = new MoveBezierAnimation(node, plate, {
      delay: place * INTERVAL,
      duration: 0.6,
      scale: 1.2,
      points: [
        [60, 0.3],
        [-35, 0.3],
      ],
    });
    const collapse =
      entities.length > 1
        ? new MoveToPositionAnimation(
            plate,
            { x: 0, y: plate.y },
            { duration: 0.3, fadeOut: true, easing: easings.backIn },
          )
        : new FadeAnimation(plate);
    const accept = new AcceptAnimation(view.contentNode, { scale: 0.94 });
    const animation = unawaited(
      new ChainAnimation([new FunctionAnimation(leave), flight, new GroupAnimation([collapse, accept])]),
    );
    const remove = () => node.destroy();
    animation.settled.then(remove, remove);
    return [{ target, animation }];
  });
}
