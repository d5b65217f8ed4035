import type { Descriptor } from '#core/di/Descriptor';
import { fresh } from '#core/di/plain';
import type { Action } from './Action';
import type { ActionManager } from './ActionManager';
import type { ActionCall, ActionFor } from './ActionNames';

/** The action that follows each outcome, or `null` for none. It must accept the data of the outcome. */
export type Answers<Outcomes> = {
  readonly [Outcome in keyof Outcomes]: ActionFor<Outcomes[Outcome]> | ActionCall | null;
};

export interface ActionCallerOptions<Outcomes> {
  readonly actionManager: Pick<ActionManager, 'call'>;
  readonly answers: Answers<NoInfer<Outcomes>>;
}

/**
 * Runs the actions that follow another one. In its options, that action lists its outcomes and the data of each:
 *
 *     readonly caller: ActionCaller<{ buy: { product: Product }; leave: null }>;
 */
export class ActionCaller<Outcomes> {
  /** Only for the compiler, so that one action's answers do not fit another. */
  declare protected readonly outcomes: Outcomes;

  constructor(private readonly options: ActionCallerOptions<Outcomes>) {}

  async run<Outcome extends keyof Outcomes>(
    outcome: Outcome,
    ...[told]: Outcomes[Outcome] extends null ? [] : [told: Outcomes[Outcome]]
  ): Promise<void> {
    const answer = this.options.answers[outcome];
    if (answer) await this.options.actionManager.call(answer, told ?? {});
  }

  /** Whether an action follows this outcome. */
  has(outcome: keyof Outcomes): boolean {
    return this.options.answers[outcome] !== null;
  }
}

type OutcomesOf<Options> = Options extends { readonly caller: ActionCaller<infer Outcomes> }
  ? Outcomes
  : never;

/** For tables: `caller: answers(ShowEnergyWindowAction, { buy: 'BuyOffer' })`. */
export const answers = <Options>(
  _action: new (options: Options) => Action,
  answers: Answers<OutcomesOf<Options>>,
): Descriptor<ActionCaller<OutcomesOf<Options>>> =>
  fresh(
    ({ ActionManager: actionManager }) => new ActionCaller<OutcomesOf<Options>>({ actionManager, answers }),
  );
