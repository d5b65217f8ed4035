import { ValueResolver } from '#core/data/ValueResolver';
import { type Placeholder, SubstringReplacer } from '#core/text/SubstringReplacer';
import type { Asset } from '#engine/assets/Asset';
import { BundleLoadTask } from '../loading/BundleLoadTask';
import { LoadTask } from '../loading/LoadTask';
import type { ResourceHandler } from './ResourceHandler';

export interface ResourceEntry {
  /** Begins with its bundle; names in double braces stand for parameters: "{{META_GAME_KEY}}/scenarios". */
  readonly src: string;
  readonly dest?: string;
  readonly asFile?: boolean;
  /** Whether the program cannot continue without it. */
  readonly isNeeded?: boolean;
  readonly handler?: ResourceHandler;
}

export interface ResourceResolverOptions {
  readonly resources: readonly ResourceEntry[];
  readonly params?: Readonly<Record<string, Placeholder | ValueResolver<Placeholder>>>;
}

/** Creates load tasks from a table of sources. The loaded assets are passed to the handlers in the table. */
export class ResourceResolver {
  readonly #resources: readonly ResourceEntry[];
  readonly #params: NonNullable<ResourceResolverOptions['params']>;

  constructor({ resources, params = {} }: ResourceResolverOptions) {
    this.#resources = resources;
    this.#params = params;
  }

  /** Creates tasks for all sources that have not been handled yet. */
  async createTasks(): Promise<BundleLoadTask[]> {
    const params = await this.#resolveParams();
    const replacer = new SubstringReplacer(params);
    return this.#resources.flatMap(({ src, dest = '', asFile = false, isNeeded, handler }) => {
      const request = { src: replacer.replace(src), dest: replacer.replace(dest), params, asFile };
      if (handler?.isHandled(request)) return [];
      const task = new BundleLoadTask(request.src, { asFile, isNeeded });
      if (handler)
        task.on(LoadTask.EVENT_SUBTASKS_REQUEST, (_: unknown, assets: readonly Asset[]) =>
          handler.handle(assets, request),
        );
      return [task];
    });
  }

  /** A parameter that cannot be resolved keeps its placeholder, which then appears in the error message. */
  async #resolveParams(): Promise<Record<string, Placeholder>> {
    const resolve = async ([name, value]: [string, Placeholder | ValueResolver<Placeholder>]) => {
      try {
        return [name, value instanceof ValueResolver ? await value.getValue() : value] as const;
      } catch (error) {
        console.warn(`Resource parameter without a value: ${name}`, error);
        return [name, undefined] as const;
      }
    };
    return Object.fromEntries(await Promise.all(Object.entries(this.#params).map(resolve)));
  }
}
