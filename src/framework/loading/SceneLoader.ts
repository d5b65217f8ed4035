import { Loader } from './Loader';
import type { LoadTask } from './LoadTask';
import { SceneLoadTask } from './SceneLoadTask';

/** Loads a scene together with what it will show. */
export class SceneLoader extends Loader {
  constructor(scene: string, tasks: readonly LoadTask[] = []) {
    super([new SceneLoadTask(scene), ...tasks]);
  }
}
