/** Prints a line with a mark that tells it apart from the output of other tools. */
export const say = (text) => console.log(`• ${text}`);

/**
 * Prints what is wrong and what helps, and ends the program.
 * @returns {never}
 */
export function giveUp(problem, help) {
  console.error(`\n✗ ${problem}${help ? `\n  ${help}` : ''}\n`);
  process.exit(1);
}
