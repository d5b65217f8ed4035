import type { Asset } from '#engine/assets/Asset';
import type { LoadTask } from '../loading/LoadTask';

/** One source of a resolver's table, its placeholders filled. */
export interface ResourceRequest {
  readonly src: string;
  /** Tells the handler where the assets belong, such as a topic of translations or a group of scenarios. */
  readonly dest: string;
  readonly params: Readonly<Record<string, unknown>>;
  readonly asFile: boolean;
}

/** Processes loaded assets, and remembers which sources it has handled. */
export class ResourceHandler {
  readonly #handled = new Set<string>();

  isHandled({ src }: ResourceRequest): boolean {
    return this.#handled.has(src);
  }

  setHandled(src: string): void {
    this.#handled.add(src);
  }

  /**
   * Resolves with load tasks for further assets that are needed. Sources are not loaded again, even after an
   * error.
   */
  async handle(assets: readonly Asset[], request: ResourceRequest): Promise<LoadTask[]> {
    const tasks = await this.#handle(assets, request);
    this.setHandled(request.src);
    return tasks;
  }

  protected async handleFile(_asset: Asset, _request: ResourceRequest): Promise<LoadTask[]> {
    return [];
  }

  protected async handleArray(_assets: readonly Asset[], _request: ResourceRequest): Promise<LoadTask[]> {
    return [];
  }

  async #handle(assets: readonly Asset[], request: ResourceRequest): Promise<LoadTask[]> {
    if (!request.asFile) return this.handleArray(assets, request);
    const [asset] = assets;
    return asset ? this.handleFile(asset, request) : [];
  }
}
