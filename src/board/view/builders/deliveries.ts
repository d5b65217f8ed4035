import { ProgressBar } from '#engine/drawing/ProgressBar';
import { easings } from '#engine/runs/easings';
import { to, wait } from '#engine/runs/steps';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import type { AnimationData, GameActionBuilder } from '../../systems/game-action/GameActionBuilder';
import { BounceAnimation } from '../animations/itemAnimations';
import { TweenAnimation } from '../animations/NodeAnimation';
import { SpitOutAnimation } from '../animations/SpitOutAnimation';
import { nodeOf } from '../nodeOf';
import { viewOf } from '../viewOf';

const { sineIn } = easings;

/** Makes a change when the animations of the run are played, not during the run itself. */
const change = (fn: () => void): AnimationData => ({ animation: new FunctionAnimation(fn) });

const vanish = (seconds: number) => to(seconds, { scale: 0, opacity: 0 }, sineIn);

/** Lets an item that is dropped on a delivery disappear in it. Times are in seconds. */
export class EntityTaskAddPartAnimationBuilder implements GameActionBuilder<{
  entity: Entity;
  part: Entity;
}> {
  constructor(private readonly duration = 0.15) {}

  build = (added: readonly { entity: Entity; part: Entity }[]) =>
    added.map(({ entity, part }) => {
      const [delivery, item] = [nodeOf(entity), nodeOf(part)];
      if (!delivery || !item) return [];
      return [
        { target: entity, animation: new BounceAnimation(delivery) },
        { target: part, animation: new TweenAnimation(item, vanish(this.duration)) },
      ];
    });
}

interface Collected {
  entity: Entity;
  collect: readonly { entity: Entity }[];
}

/** Lets items fly to a delivery one after the other. The later an item starts, the faster it disappears. */
export class EntityTaskCollectPartAnimationBuilder implements GameActionBuilder<Collected> {
  constructor(private readonly options: { durationMove?: number; durationHide?: number } = {}) {}

  build = (collected: readonly Collected[]) =>
    collected.map(({ entity, collect }) => {
      const { durationMove: duration = 0.5, durationHide = 0.15 } = this.options;
      const delivery = nodeOf(entity);
      if (!delivery) return [];
      return collect.flatMap(({ entity: target }, i): AnimationData[] => {
        const node = nodeOf(target);
        if (!node) return [];
        const flight = {
          adaptive: false,
          duration,
          opacity: 255,
          minScaleFactor: 1,
          zIndexFactor: 10,
          shift: 0,
        };
        const way = new ChainAnimation([
          new TweenAnimation(node, wait((i * (duration + durationHide)) / collect.length)),
          new SpitOutAnimation(node, node.position, delivery.position, flight),
          new GroupAnimation(
            [
              new TweenAnimation(node, vanish((durationHide * (collect.length - i)) / collect.length)),
              new BounceAnimation(delivery),
            ],
            true,
          ),
        ]);
        return [change(() => void (node.touchPaused = true)), { target, animation: way }];
      });
    });
}

/** Shows on a delivery how many of its parts have been handed in. */
export class ProgressEntityTaskPartBuilder implements GameActionBuilder<{ entity: Entity }> {
  constructor(private readonly decorator: string) {}

  build = (records: readonly { entity: Entity }[]) => [
    records.map(({ entity }) => change(() => this.#show(entity))),
  ];

  #show(entity: Entity): void {
    const progress = entity.getEnabledComponent('task')?.task?.progress ?? 0;
    const view = viewOf(entity);
    const node = progress > 0 ? view?.getDecorator(this.decorator) : view?.findDecorator(this.decorator);
    if (!node) return;
    node.active = progress > 0;
    node.need(ProgressBar).progress = progress;
  }
}

/** Marks deliveries for which there are parts on the board. */
export class IndicatorEntityTaskPartBuilder implements GameActionBuilder<{
  tasks: readonly { entity: Entity }[];
}> {
  constructor(private readonly decorators: readonly string[]) {}

  build = (updates: readonly { tasks: readonly { entity: Entity }[] }[]) => [
    updates.map(({ tasks }) => change(() => tasks.forEach(({ entity }) => this.#show(entity)))),
  ];

  #show(entity: Entity): void {
    const view = viewOf(entity);
    const isReady = entity.getEnabledComponent('task')?.hasAvailableParts ?? false;
    for (const decorator of this.decorators) {
      const node = isReady ? view?.getDecorator(decorator) : view?.findDecorator(decorator);
      if (node) node.active = isReady;
    }
  }
}

export interface UpdateEntityTaskPartOptions {
  /** The decorator of wanted items by source, which is "tasks" for orders, or a type of delivery. */
  readonly decorators: Readonly<Record<string, string>>;
  /** Whether an item shows only the first of these decorators. */
  readonly singleDecorator?: boolean;
}

/** Marks the items that orders and deliveries want. */
export class UpdateEntityTaskPartBuilder implements GameActionBuilder<{ entities: readonly Entity[] }> {
  constructor(private readonly options: UpdateEntityTaskPartOptions) {}

  build = (updates: readonly { entities: readonly Entity[] }[]) => [
    updates.map(({ entities }) => change(() => entities.forEach((entity) => this.#mark(entity)))),
  ];

  #mark(entity: Entity): void {
    const [view, part] = [viewOf(entity), entity.getEnabledComponent('taskPart')];
    if (!view || !part) return;
    const { decorators, singleDecorator = true } = this.options;
    let isDone = false;
    for (const [source, decorator] of Object.entries(decorators)) {
      const isMarked: boolean = !isDone && part.isActive(source);
      const node = isMarked ? view.getDecorator(decorator) : view.findDecorator(decorator);
      if (!node) continue;
      node.active = isMarked;
      isDone ||= isMarked && singleDecorator;
    }
  }
}
