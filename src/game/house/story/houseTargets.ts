import type { MetaModules } from '#framework/meta-game/MetaModules';
import type { TargetFinder } from '#framework/scenarios/TargetResolver';
import { named } from '#game/actions/scenarios/targets';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { KeyTargetComponentNodeGetter } from '#game/values/getters/NodeGetters';
import { TaskMarkGetter } from '../marks/TaskMarkGetter';

declare module '#framework/scenarios/TargetResolver' {
  interface ScenarioTargets {
    /** The mark of the first task, and the place where it is touched. */
    taskMark: 'task' | 'taskCursor';
    /**
     * A point of the object that changed last on the map. Before any change, it belongs to the object of the first
     * task.
     */
    latest: { readonly pointTarget: string };
  }
}

type Tasks = () => Pick<MetaModules, 'map' | 'tasks'>;

/** Finds the mark of the first task. */
export function taskMarkTargets(getModules: Tasks): TargetFinder {
  const mark = new TaskMarkGetter({
    taskPresenterGetter: { get: () => currentPresenter('TaskMark') },
    taskMetaModuleGetter: { get: () => getModules().tasks },
  });
  const place = new KeyTargetComponentNodeGetter(mark, 'taskCursor', true);
  return named({ task: () => mark.get(), taskCursor: () => place.get() });
}

export const latestPoint =
  (getModules: Tasks): TargetFinder =>
  (target) => {
    if (typeof target !== 'object' || !('pointTarget' in target)) return null;
    const { map, tasks } = getModules();
    const path = Object.keys(map.getState()).at(-1) ?? tasks.getTasks()[0]?.entities[0]?.entityId;
    return [currentPresenter('MapObject')?.places.getNode({ path, target: target.pointTarget })];
  };
