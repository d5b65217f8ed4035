import { BundleLoadTask } from './BundleLoadTask';

/** Loads a folder of the bundle "resources", which is always open. */
export class ResourceLoadTask extends BundleLoadTask {
  constructor(folder: string) {
    super(`resources/${folder}`);
  }
}
