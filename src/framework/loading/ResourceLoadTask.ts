import { BundleLoadTask } from './BundleLoadTask';

/** Loads a folder of the bundle "resources", which is always open. */
export class ResourceLoadTask extends BundleLoadTask {
  constructor(private readonly folder: string) {
    super(`resources/${folder}`);
  }

  override get description(): string {
    return `[resource] ${this.folder}`;
  }
}
