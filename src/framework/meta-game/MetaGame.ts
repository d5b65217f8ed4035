import { isRecord, type PlainRecord } from '#core/data/records';
import { EventObject } from '#core/events/EventObject';
import type { MenuGenerator, MenuItems } from '../dev-console/MenuItem';
import type { LoadTask } from '../loading/LoadTask';
import type { SyncService } from '../sync/SyncService';
import type { MetaModule, ModuleOwner } from './MetaModule';
import type { MetaModules, ModuleTable } from './MetaModules';
import { SavedModule } from './SavedModule';

/** Adds the menu of a game to the developer console. */
export interface MetaGameMenuGenerator extends MenuGenerator {
  setMetaGame<Modules extends ModuleTable<Modules>>(metaGame: { readonly modules: Modules }): void;
}

export interface MetaGameOptions<Modules> {
  readonly key: string;
  /** The name of its scene. */
  readonly scene: string;
  /** Keeps what the modules save, each under its key. */
  readonly service: Pick<SyncService, 'syncData' | 'save'>;
  /** In the order in which they start. */
  readonly modules: Modules;
  readonly actions?: object;
  readonly devConsoleMenuGenerator?: MetaGameMenuGenerator;
}

declare module '#core/di/Services' {
  interface Services {
    CommonMetaGame: MetaGame;
  }
}

/** The player's progress outside of the board. Its modules are loaded together and saved one by one. */
export class MetaGame<Modules extends ModuleTable<Modules> = MetaModules>
  extends EventObject
  implements ModuleOwner
{
  readonly #options: MetaGameOptions<Modules>;
  readonly #modules: readonly MetaModule[];
  #saved: readonly SavedModule[] = [];
  #isActive = false;

  constructor(options: MetaGameOptions<Modules>) {
    super();
    this.#options = options;
    this.#modules = Object.values<MetaModule>(options.modules);
    for (const module of this.#modules) module.setMetaGame(this);
    options.devConsoleMenuGenerator?.setMetaGame(this);
  }

  get key(): string {
    return this.#options.key;
  }

  get scene(): string {
    return this.#options.scene;
  }

  get actions(): object | undefined {
    return this.#options.actions;
  }

  /** A copy, since the modules of a game do not change. */
  get modules(): Modules {
    return { ...this.#options.modules };
  }

  getModule<Key extends keyof Modules>(key: Key): Modules[Key] {
    return this.#options.modules[key];
  }

  /** Values that belong to no module of this game are always accepted. */
  canRead(key: string, saved: unknown): boolean {
    const modules = new Map(Object.entries<MetaModule>(this.#options.modules));
    return modules.get(key)?.canRead(saved) ?? true;
  }

  /** Each phase begins when the one before is over for all modules. */
  async init(): Promise<void> {
    const { service, modules } = this.#options;
    this.#endSaving();
    this.#saved = Object.entries<MetaModule>(modules).map(
      ([key, module]) => new SavedModule(key, module, (changed) => service.save(changed)),
    );
    await Promise.all(this.#modules.map((module) => module.beforeInit()));
    const values = (await service.syncData()) ?? {};
    // If the game started without them, it would overwrite the player's progress.
    if (!isRecord(values)) throw new Error('Saved modules are not a record');
    await Promise.all(this.#saved.map((saved) => saved.load(values)));
    await Promise.all(this.#modules.map((module) => module.afterInit()));
  }

  /** Stops saving first, so that changes of the ending modules are ignored. */
  async release(): Promise<void> {
    this.#endSaving();
    await Promise.all(this.#modules.map((module) => module.release()));
  }

  /** Returns the load tasks of all modules. */
  async getDataToLoad(): Promise<LoadTask[]> {
    const tasks = await Promise.all(this.#modules.map((module) => module.getDataToLoad()));
    return tasks.flat();
  }

  /** Modules without anything to save are left out. */
  serialize(
    keys: readonly (keyof Modules)[] = Object.keys(this.#options.modules) as (keyof Modules)[],
  ): PlainRecord {
    const values = keys.map((key) => [key, this.getModule(key).serialize()] as const);
    return Object.fromEntries(values.filter(([, value]) => !isEmpty(value)));
  }

  enable(): void {
    this.#isActive = true;
  }

  disable(): void {
    this.#isActive = false;
  }

  isActive(): boolean {
    return this.#isActive;
  }

  getProgressGroupTag(): string {
    return this.key;
  }

  getProgressTag(): number {
    return 0;
  }

  getDevConsoleItems(): MenuItems {
    return this.#options.devConsoleMenuGenerator?.generate() ?? {};
  }

  #endSaving(): void {
    for (const saved of this.#saved) saved.end();
    this.#saved = [];
  }
}

const isEmpty = (value: unknown): boolean => value == null || (isRecord(value) && !Object.keys(value).length);
