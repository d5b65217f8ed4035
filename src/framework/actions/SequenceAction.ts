import { DI } from '#core/di/DI';
import type { InstanceBuilderDI } from '#core/di/InstanceBuilderDI';
import { Action } from './Action';
import type { ActionManager } from './ActionManager';
import { type ActionRow, builderOf } from './builderOf';

export interface SequenceActionOptions {
  readonly actionManager: ActionManager;
  readonly di: DI;
  /** Builders of the steps. Each step is built when its turn comes. */
  readonly builders: readonly InstanceBuilderDI<Action>[];
  /** Prefix of the names under which the steps are announced. */
  readonly contextKey?: string;
  /** All other options are passed to each step. */
  readonly [option: string]: unknown;
}

declare module '#core/di/Services' {
  interface Services {
    SequenceAction: SequenceAction;
  }
  interface DerivableOptions {
    SequenceAction: SequenceActionOptions;
  }
}

/** For tables: actions that run one after another. */
export const sequence = (...steps: readonly ActionRow[]): InstanceBuilderDI<Action> =>
  DI.from('SequenceAction', { builders: DI.raw(steps.map(builderOf)) });

/** Runs its steps one after another. Ends with the first error. */
export class SequenceAction extends Action {
  readonly #options: SequenceActionOptions;

  constructor(options: SequenceActionOptions) {
    super();
    this.#options = options;
  }

  override async run(): Promise<void> {
    const { actionManager, di, builders, contextKey = 'step', ...stepOptions } = this.#options;
    await Promise.resolve();
    for (const [index, builder] of builders.entries()) {
      const step = di.createFromBuilder(builder.snapshot().mergeArgsWithWrap(stepOptions), {}, contextKey);
      await actionManager.runInstance(step, `${contextKey}:${index}`);
    }
  }
}
