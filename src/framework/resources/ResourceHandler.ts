import type { Asset } from '#engine/assets/Asset';
import type { LoadTask } from '../loading/LoadTask';

/** One source of a resolver's table, its placeholders filled. */
export interface ResourceRequest {
  readonly src: string;
  /** What the handler is to make of it: a topic of translations, a group of scenarios. */
  readonly dest: string;
  readonly params: Readonly<Record<string, unknown>>;
  readonly asFile: boolean;
}

/** Takes what has been loaded to where it belongs, and remembers which sources it has had. */
export class ResourceHandler {
  readonly #handled = new Set<string>();

  isHandled({ src }: ResourceRequest): boolean {
    return this.#handled.has(src);
  }

  setHandled(src: string): void {
    this.#handled.add(src);
  }

  /** Resolves with the tasks that the assets call for. A source that could not be loaded is not asked for again. */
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
