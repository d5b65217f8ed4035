import type { HelpComponent } from '../../components/HelpComponent';
import { pushedState, setState, type StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';
import type { Hint, MergeHelpStrategy } from './MergeHelpStrategy';

export interface MergeHelpSystemOptions {
  world: World;
  /** By hint key, in the order in which they are asked. */
  strategies: Readonly<Record<string, MergeHelpStrategy>>;
  /** Any of these takes the hint away. */
  resetStates: readonly StateName[];
}

/** Shows a player who has paused what they could do next. */
export class MergeHelpSystem extends PipelineProcessSystem {
  /** A record without help takes the hint of its key away. */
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

  /** A hint in view keeps all others waiting, even while it has nothing new to say. */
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
