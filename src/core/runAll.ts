/**
 * Runs steps one after another. After an error the remaining steps are run, too; then the errors are thrown.
 */
export async function runAll(...steps: readonly (() => unknown)[]): Promise<void> {
  const errors: unknown[] = [];
  for (const step of steps)
    try {
      await step();
    } catch (error) {
      errors.push(error);
    }
  throwAll(errors);
}

/** Throws one error as it is, and several as an `AggregateError`. Does nothing without errors. */
export function throwAll(errors: readonly unknown[]): void {
  if (errors.length > 1) throw new AggregateError(errors, errors.map(String).join('; '));
  if (errors.length === 1) throw errors[0];
}
