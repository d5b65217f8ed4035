import { BundleLoadTask } from './BundleLoadTask';

/** Loads a folder of the bundle that is open from the start. */
export class ResourceLoadTask extends BundleLoadTask {
  constructor(folder: string) {
    super(`resources/${folder}`);
  }
}
