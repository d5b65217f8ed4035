/** Prints a line with a mark, which distinguishes it from the output of other tools. */
export const say = (text) => console.log(`• ${text}`);

/**
 * Prints a problem and its solution, and ends the program.
 * @returns {never}
 */
export function giveUp(problem, help) {
  console.error(`\n✗ ${problem}${help ? `\n  ${help}` : ''}\n`);
  process.exit(1);
}
