/** A condition that is checked at every use. */
export interface ICondition<Argument = unknown> {
  check(argument?: Argument): boolean;
}

/** A condition whose check may take time. */
export interface ActionCondition {
  check(): boolean | Promise<boolean>;
}
