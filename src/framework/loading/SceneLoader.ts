import { Loader } from './Loader';
import type { LoadTask } from './LoadTask';
import { SceneLoadTask } from './SceneLoadTask';

/** Loads a scene, which would not be whole without its pictures, together with further tasks. */
export class SceneLoader extends Loader {
  constructor(scene: string, tasks: readonly LoadTask[] = []) {
    super([new SceneLoadTask(scene, true), ...tasks]);
  }
}
