import { now } from '#core/time/now';
import { toDate } from '#core/time/toDate';
import type { ActionManager } from '../actions/ActionManager';
import type { ActionName } from '../actions/ActionNames';
import {
  ActionDevConsoleCommand,
  CallbackDevConsoleCommand,
  InputCallbackDevConsoleCommand,
} from '../dev-console/DevConsoleCommand';
import type { MenuItems } from '../dev-console/MenuItem';
import { MetaModuleDevConsoleMenuGenerator } from '../dev-console/metaMenus';
import { IntervalRewardMetaModule } from './IntervalRewardMetaModule';

const DAY = 86_400_000;

export interface IntervalMetaModuleDevConsoleMenuGeneratorOptions {
  readonly actionManager: Pick<ActionManager, 'call'>;
  readonly runMetaGameAction: ActionName;
  /** Opens the window of the reward. */
  readonly showWindowAction: ActionName;
}

/** Lets testers skip days, and choose the next reward. */
export class IntervalMetaModuleDevConsoleMenuGenerator extends MetaModuleDevConsoleMenuGenerator<IntervalRewardMetaModule> {
  readonly #showWindowAction: ActionName;

  constructor({ showWindowAction, ...options }: IntervalMetaModuleDevConsoleMenuGeneratorOptions) {
    super({ ...options, instance: IntervalRewardMetaModule });
    this.#showWindowAction = showWindowAction;
  }

  generate(): MenuItems {
    const { module } = this;
    return {
      reset: {
        title: 'Reset',
        command: new CallbackDevConsoleCommand({ callback: () => this.restartAfter(module.reset()) }),
        closeBefore: true,
      },
      setLevel: {
        title: 'Set the date of the last claim',
        command: new InputCallbackDevConsoleCommand({
          placeholder: 'Days ago',
          callback: (days) => this.#moveClaim(days),
        }),
        closeAfter: true,
      },
      setReward: { title: 'Set the reward', items: this.#rewards() },
    };
  }

  /** Ignores texts that are not a number of days. */
  #moveClaim(days: string): void {
    const date = toDate(now() - Number.parseFloat(days) * DAY);
    if (date) this.restartAfter(this.module.reset(this.module.getRewardIndex(), date));
  }

  #rewards(): MenuItems {
    const { module, actionManager } = this;
    const entries = Array.from({ length: module.cycleCount }, (_, index) => {
      const command = new ActionDevConsoleCommand({
        actionManager,
        action: this.#showWindowAction,
        options: { module },
        // With a last claim in 1970, the reward is due.
        actionBefore: async () => {
          await module.reset(index);
          await module.replaceDateOfRewardClaim(new Date(0));
        },
      });
      return [`reward${index + 1}`, { title: `Reward ${index + 1}`, command, closeBefore: true }] as const;
    });
    return Object.fromEntries(entries);
  }
}
