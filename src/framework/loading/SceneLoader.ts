import { Loader } from './Loader';
import type { LoadTask } from './LoadTask';
import { SceneLoadTask } from './SceneLoadTask';

/** Loads a scene with all its pictures, and further tasks. */
export class SceneLoader extends Loader {
  constructor(scene: string, tasks: readonly LoadTask[] = []) {
    super([new SceneLoadTask(scene, true), ...tasks]);
  }
}
