import type { TaskId } from '#board/tasks/Task';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { SceneComponent } from '#framework/scenes/SceneComponent';
import type { TargetFinder } from '#framework/scenarios/TargetResolver';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';

/** The card of an order, or the place on it to point at. */
export interface OrderTarget {
  readonly type: 'task' | 'task-cursor';
  readonly topVisible?: boolean;
  readonly taskGroup?: TaskId;
  readonly taskType?: string;
}

declare module '#framework/scenarios/TargetResolver' {
  interface ScenarioTargets {
    order: OrderTarget;
    /** What every scene has. */
    part: 'currentWindow' | 'backdrop' | 'canvas';
  }
}

declare module '#framework/ui/TargetComponent' {
  interface TargetKeys {
    window: 'buyButton' | 'inventorySlot' | 'buyInventorySlot' | 'chatLayout';
    coinEvent: 'moneyDashWidget' | 'moneyDashWindowProgressBar' | 'moneyDashWindowCharacter';
    /** On the card of an order. */
    order: 'cursor';
    /** What the player has beside the board. */
    board: 'toolbox';
  }
}

// All finders search the running scene.

/** Finds a holder of the scene component. */
export const sceneHolders: TargetFinder = (target) => {
  const holders = scenes.current.findComponent(SceneComponent)?.holders ?? {};
  return Object.entries(holders).flatMap(([name, node]) => (name === target ? [node] : []));
};

/** Finds a point of the map, or a person or vehicle. */
export const mapTargets: TargetFinder = (target) => {
  if (typeof target === 'object' && !('path' in target)) return null;
  return [currentPresenter('MapObject')?.places.getNode(target)];
};

/** Returns the targets of all `TargetComponent`s with the key below a node. */
export const keyed = (key: string, node: Node | null | undefined): readonly Node[] =>
  node?.findComponents(TargetComponent).flatMap((place) => (place.isEqual(key) ? [place.target] : [])) ?? [];

/** Finds the first `TargetComponent` with the key. */
export const keyTargets: TargetFinder = (target) =>
  typeof target === 'string' ? keyed(target, scenes.find('Canvas')).slice(0, 1) : null;

/** Finds the card of an order. */
export const orderTargets: TargetFinder = (target) => {
  if (typeof target !== 'object' || !('type' in target)) return null;
  const { type } = target;
  if (type !== 'task' && type !== 'task-cursor') return null;
  const orders = scenes.current.findComponent(TaskCollectionViewComponent);
  const { topVisible, taskGroup, taskType } = target;
  const card = topVisible
    ? orders?.getTopVisibleTaskView()
    : taskGroup !== undefined
      ? orders?.getTaskViewByGroup(taskGroup)
      : taskType !== undefined && orders?.getTaskViewByType(taskType);
  if (!card) return null;
  return [(type === 'task-cursor' && keyed('cursor', card.node)[0]) || card.node];
};

/** Looks up nodes by name; each function is called at every search. */
export const named =
  (getters: Readonly<Record<string, () => Node | null | undefined>>): TargetFinder =>
  (target) =>
    typeof target === 'string' && Object.hasOwn(getters, target) ? [getters[target]?.()] : null;
