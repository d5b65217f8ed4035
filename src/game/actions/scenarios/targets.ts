import type { TaskId } from '#board/tasks/Task';
import { TaskCollectionViewComponent } from '#board/view/tasks/TaskCollectionViewComponent';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import type { TargetFinder } from '#framework/scenarios/TargetResolver';
import { SceneComponent } from '#framework/scenes/SceneComponent';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { itemKey } from '#framework/user-items/UserItemNames';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';

/** The card of an order, or the place on the card at which the hand points. */
export interface OrderTarget {
  readonly type: 'task' | 'task-cursor';
  readonly topVisible?: boolean;
  readonly taskGroup?: TaskId;
  readonly taskType?: string;
}

/** An item of the player. */
export interface ItemTarget {
  readonly spec: string;
  readonly name: string;
}

declare module '#framework/scenarios/TargetResolver' {
  interface ScenarioTargets {
    order: OrderTarget;
    /** Targets that every scene has. */
    part: 'currentWindow' | 'buttonCurrentWindow' | 'backdrop' | 'canvas';
    path: `Canvas/${string}`;
    /** The counter of an item, or the place where it is kept. */
    item: ItemTarget;
  }
}

declare module '#framework/ui/TargetComponent' {
  interface TargetKeys {
    window: 'buyButton' | 'inventorySlot' | 'buyInventorySlot' | 'chatLayout';
    coinEvent:
      | 'moneyDashWidgetContainer'
      | 'moneyDashWidget'
      | 'moneyDashWindowProgressBar'
      | 'moneyDashWindowCharacter'
      | 'moneyDashWindowBalloon'
      | 'moneyDashWindowButtonGo';
    /** The place on the card of an order at which the hand points. */
    order: 'cursor';
    /** The widgets beside the board, and the button of the bag. */
    board: 'toolbox' | 'inventory';
    /** The buttons that lead to the board and to the tasks, and the place where a task's mark is touched. */
    house: 'play' | 'tasks' | 'taskCursor';
  }
}

// All finders search the running scene.

/** Finds a node by its path from the root, such as "Canvas/backdrop". */
export const nodePaths: TargetFinder = (target) =>
  typeof target === 'string' ? [scenes.find(target)] : null;

/** Finds a holder of the scene component. */
export const sceneHolders: TargetFinder = (target) => {
  const holders = scenes.current.findComponent(SceneComponent)?.holders ?? {};
  return Object.entries(holders).flatMap(([name, node]) => (name === target ? [node] : []));
};

/** Finds the points of the map with that name, or a person or vehicle. */
export const mapTargets: TargetFinder = (target) => {
  if (typeof target === 'object' && !('path' in target)) return null;
  return currentPresenter('MapObject')?.places.getNodes(target);
};

/** Returns the targets of all `TargetComponent`s with the key below a node. */
export const keyed = (key: string, node: Node | null | undefined): readonly Node[] =>
  node?.findComponents(TargetComponent).flatMap((place) => (place.isEqual(key) ? [place.target] : [])) ?? [];

/** Finds the first `TargetComponent` with the key. Returns its target and, if this is another node, its own one. */
export const keyTargets: TargetFinder = (target) => {
  const places = scenes.find('Canvas')?.findComponents(TargetComponent);
  const place = places?.find((one) => one.isEqual(target));
  return place && [...new Set([place.target, place.node])];
};

/** On the board, this widget counts the player's cups. */
function tournamentWidget(): Node | null {
  const tournament = currentPresenter('TournamentWidget');
  return tournament?.isAvailable() ? tournament.getWidget() : null;
}

/** Where items without a counter are kept, by the items' `spec`, or by `spec` and `name` for a single item. */
const itemPlaces: Readonly<Partial<Record<string, () => ReturnType<TargetFinder>>>> = {
  'resources:cup': () => [tournamentWidget()],
  entities: () => sceneHolders('storage'),
  meta: () => keyTargets('tasks'),
  inventory: () => keyTargets('inventory'),
};

/** Finds the counter of an item, or the place where it is kept. */
export const itemTargets: TargetFinder = (target) => {
  if (typeof target !== 'object' || !('spec' in target)) return null;
  const key = [itemKey(target), target.spec].find((known) => Object.hasOwn(itemPlaces, known));
  return itemPlaces[key ?? '']?.() ?? [currentPresenter('UserItem')?.getWidget(target)?.node];
};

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
