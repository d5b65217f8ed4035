import type { ActionManager } from '../actions/ActionManager';
import type { ActionName } from '../actions/ActionNames';
import { inBackground } from '../inBackground';
import type { MetaGameMenuGenerator } from '../meta-game/MetaGame';
import type { MetaModule, ModuleMenuGenerator } from '../meta-game/MetaModule';
import type { ModuleTable } from '../meta-game/MetaModules';
import { CallbackDevConsoleCommand } from './DevConsoleCommand';
import type { MenuItems } from './MenuItem';

export interface MetaGameDevConsoleMenuGeneratorOptions {
  /** The title of the entry that resets all modules. */
  readonly resetTitle: string;
  /** Restarts the game after a change. */
  readonly restart: () => Promise<unknown>;
}

/** The menu of a game: an entry that resets all modules, and the menus of the modules. */
export class MetaGameDevConsoleMenuGenerator implements MetaGameMenuGenerator {
  readonly #options: MetaGameDevConsoleMenuGeneratorOptions;
  #modules: readonly (readonly [key: string, module: MetaModule])[] = [];

  constructor(options: MetaGameDevConsoleMenuGeneratorOptions) {
    this.#options = options;
  }

  setMetaGame<Modules extends ModuleTable<Modules>>({ modules }: { readonly modules: Modules }): void {
    this.#modules = Object.entries<MetaModule>(modules);
  }

  generate(): MenuItems {
    const menus = this.#modules.map(
      ([key, module]) => [key, { title: key, items: module.getDevConsoleItems() }] as const,
    );
    return {
      reset: {
        title: this.#options.resetTitle,
        command: new CallbackDevConsoleCommand({ callback: () => inBackground(this.#reset()) }),
        closeBefore: true,
      },
      ...Object.fromEntries(menus.filter(([, { items }]) => Object.keys(items).length > 0)),
    };
  }

  async #reset(): Promise<void> {
    await Promise.all(this.#modules.map(([, module]) => module.reset()));
    await this.#options.restart();
  }
}

export interface MetaModuleDevConsoleMenuGeneratorOptions<Module extends MetaModule> {
  readonly actionManager: Pick<ActionManager, 'call'>;
  /** Restarts the game after a change. */
  readonly runMetaGameAction: ActionName;
  /** The class of the module. */
  readonly instance: abstract new (...args: never) => Module;
}

/** The menu of one kind of module. */
export abstract class MetaModuleDevConsoleMenuGenerator<
  Module extends MetaModule,
> implements ModuleMenuGenerator {
  protected readonly actionManager: Pick<ActionManager, 'call'>;
  readonly #options: MetaModuleDevConsoleMenuGeneratorOptions<Module>;
  #module: Module | null = null;

  constructor(options: MetaModuleDevConsoleMenuGeneratorOptions<Module>) {
    this.actionManager = options.actionManager;
    this.#options = options;
  }

  protected get module(): Module {
    if (!this.#module) throw new Error('A menu without its module');
    return this.#module;
  }

  setModule(module: MetaModule): void {
    if (!(module instanceof this.#options.instance)) throw new Error('Passed module is not needle instance');
    this.#module = module;
  }

  abstract generate(): MenuItems;

  /** Not awaited, since the restart ends the program that has requested it. */
  protected restartAfter(change: Promise<void>): void {
    const metaGame = this.module.getMetaGame();
    inBackground(change.then(() => this.actionManager.call(this.#options.runMetaGameAction, { metaGame })));
  }
}
