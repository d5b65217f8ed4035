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

/** Done when the animations of the pass are played. */
const change = (fn: () => void): AnimationData => ({ animation: new FunctionAnimation(fn) });

const vanish = (seconds: number) => to(seconds, { scale: 0, opacity: 0 }, sineIn);

/** An item that is dropped on a delivery disappears in it. Times are in seconds. */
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

/** Items fly to a delivery one after the other; the later one sets off, the faster it disappears. */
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

/** Shows on a delivery how much of what it wants has come in. */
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

/** Shows on deliveries that something on the board can go into them. */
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
  /** For each that can want an item, the mark that the item then bears. */
  readonly decorators: Readonly<Record<string, string>>;
  /** Whether an item bears only the first of these marks. */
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
