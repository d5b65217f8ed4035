/** A question of the tables, asked anew at every use. */
export interface ICondition<Argument = unknown> {
  check(argument?: Argument): boolean;
}

/** The same where the asker waits for the answer: between actions. */
export interface ActionCondition {
  check(): boolean | Promise<boolean>;
}
