import { GridComponent } from '#board/components/GridComponent';
import type { Spot } from '#board/entities/Spot';
import type { World } from '#board/entities/World';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { EntityQuery } from '#board/finders/EntityQuery';
import { ScrollView } from '#engine/controls/ScrollView';
import { frames } from '#engine/frames';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { ScenarioProducer } from '#framework/scenarios/Scenario';
import type { ScenarioTarget, TargetResolver } from '#framework/scenarios/TargetResolver';
import type { OfferRecord } from '#game/shop/offers/createOfferFactory';
import type { EntityChange, EntityChanges } from './EntityChanges';

declare module '#framework/scenarios/Scenario' {
  interface ScenarioSteps {
    /** Changes items of the board, or restores them. */
    entity: EntityChange & {
      action: 'update' | 'restore';
      /**
       * Whether to search for the items when the step is played. Otherwise they must exist when the scenario is
       * created.
       */
      findEntityInRuntime?: boolean;
    };
    tutorialStep:
      | { action: 'completeStep' }
      /** Acts as if the player had touched an item. */
      | { action: 'setInput'; data: { grid: 'tiles'; entity: EntityQuery } };
    /** Waits until all targets are visible. */
    waitTarget: { targets: readonly ScenarioTarget[] };
    /** Controls a part of the screen that can be scrolled, such as the list of orders. */
    scrollView: { target: ScenarioTarget } & (
      | { action: 'lock' | 'unlock' }
      /** Scrolls only as far from the beginning as it takes to see the target. */
      | { action: 'scrollTo'; options: { target: ScenarioTarget; duration?: number } }
    );
    /** Replaces the player's usual offers until `clear`. */
    offer: { offerType: 'energy' } & (
      { action: 'set'; offers: readonly OfferRecord[] } | { action: 'clear' }
    );
  }
}

export const entityProducer =
  (changes: EntityChanges): ScenarioProducer<'entity'> =>
  (step) => {
    const { action, findEntityInRuntime } = step;
    const found = findEntityInRuntime ? null : changes.find(step);
    if (found?.length === 0) throw new Error(`Not found entities by config: ${JSON.stringify(step)}`);
    return () => {
      if (action === 'update') changes.update(step, found);
      if (action === 'restore') changes.restore(step);
    };
  };

export interface TutorialStepOptions {
  world: World;
  entityFinder: ByConfigEntityFinder;
  touch(spot: Spot): void;
}

export const tutorialStepProducer =
  ({ world, entityFinder, touch }: TutorialStepOptions): ScenarioProducer<'tutorialStep'> =>
  (step) =>
  () => {
    if (step.action === 'completeStep') return world.getEnabledComponent('tutorial')?.completeStep();
    if (step.action !== 'setInput') return;
    const component = world.getEnabledComponent(step.data.grid);
    if (!(component instanceof GridComponent)) return;
    const { grid } = component;
    for (const cell of grid.cells.flat()) {
      const entity = cell && entityFinder.filter(cell.entities, step.data.entity)[0];
      if (entity) return touch({ grid, cell, entity });
    }
  };

export const offerProducer =
  (getOffers: () => MetaModules['offers'] | undefined): ScenarioProducer<'offer'> =>
  (step, run) =>
  () => {
    const strategy = getOffers()?.getStrategy(step.offerType);
    if (!strategy || (step.action !== 'set' && step.action !== 'clear')) return;
    run.drop('offer', strategy);
    strategy.clear();
    if (step.action === 'clear') return;
    run.hold('offer', strategy, () => strategy.clear());
    strategy.setOffers([step.offers]);
  };

export const scrollViewProducer =
  (resolver: TargetResolver): ScenarioProducer<'scrollView'> =>
  (step, run) =>
  async () => {
    const view = resolver.resolveTarget(step.target)[0]?.getComponent(ScrollView);
    if (!view) return;
    if (step.action === 'scrollTo') {
      const { target, duration = 0.5 } = step.options;
      const [part] = resolver.resolveTarget(target);
      if (!part) return;
      const { x, y } = view.offsetOf(part);
      const { width, height } = view.node;
      const offset = { x: Math.max(0, x + part.width - width), y: Math.max(0, y + part.height - height) };
      await view.scrollTo(offset, duration);
    } else if (step.action === 'lock' || step.action === 'unlock') {
      run.drop('scroll', view);
      view.enabled = step.action === 'unlock';
      if (!view.enabled) run.hold('scroll', view, () => (view.enabled = true));
    }
  };

/** Seconds between two checks. */
const PAUSE = 1;

export const waitTargetProducer =
  (resolver: TargetResolver): ScenarioProducer<'waitTarget'> =>
  ({ targets }, run) =>
  async () => {
    const areSeen = () =>
      resolver.resolveTargets(targets).filter((node) => node.active).length === targets.length;
    do await frames.pause(PAUSE);
    while (!run.isStopped && !areSeen());
  };
