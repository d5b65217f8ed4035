import type { HelpComponent } from '../../components/HelpComponent';
import { pushedState, setState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

export interface MergeHelpSystemOptions {
  world: World;
  /** The strategies by the key of their hint. They are called in this order until one finds a hint. */
  strategies: Readonly<Record<string, MergeHelpStrategy>>;
  /** States that end the hint. */
  resetStates: readonly StateName[];
}

/** Shows inactive players a move that they could make. */
export class MergeHelpSystem extends PipelineProcessSystem {
  /** Starts a hint. A record without `help` ends the hint of its key. */
  static readonly STATE_HELP = pushedState<{ key: string; help?: Hint }>(
    Symbol('MergeHelpSystem.STATE_HELP'),
  );
  static readonly STATE_HELP_ON = setState(Symbol('MergeHelpSystem.STATE_HELP_ON'));
  static readonly STATE_HELP_OFF = setState(Symbol('MergeHelpSystem.STATE_HELP_OFF'));

  readonly #strategies: Readonly<Record<string, MergeHelpStrategy>>;
  readonly #resetStates: readonly StateName[];

  constructor({ world, strategies, resetStates }: MergeHelpSystemOptions) {
    super({ world });
    this.#strategies = strategies;
    this.#resetStates = resetStates;
  }

  override process(): boolean {
    const world = this.world;
    const help = world.getComponent('help');
    if (!help) return false;

    if (world.hasState([MergeHelpSystem.STATE_HELP_ON])) {
      help.enable = true;
      this.#show(help);
    } else if (world.hasState([MergeHelpSystem.STATE_HELP_OFF])) {
      help.enable = false;
      this.#clear(help);
    } else if (help.enable) {
      if (world.hasState(this.#resetStates)) this.#clear(help);
      else this.#show(help);
    }
    return false;
  }

  /** While a hint is shown, only its own strategy is called. */
  #show(help: HelpComponent): void {
    const keys = help.key === null ? Object.keys(this.#strategies) : [help.key];
    for (const key of keys) {
      const hint = this.#strategies[key]?.getHelp();
      if (!hint) continue;
      help.key = key;
      this.world.pushState(MergeHelpSystem.STATE_HELP, { key, help: hint });
      return;
    }
  }

  #clear(help: HelpComponent): void {
    help.key = null;
    this.world.pushState(
      MergeHelpSystem.STATE_HELP,
      Object.keys(this.#strategies).map((key) => ({ key })),
    );
  }
}
