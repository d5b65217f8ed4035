/** Prints a line of the workshop's own, told apart from what the tools print. */
export const say = (text) => console.log(`• ${text}`);

/**
 * Ends the program with a plain sentence about what is wrong and what helps.
 * @returns {never}
 */
export function giveUp(problem, help) {
  console.error(`\n✗ ${problem}${help ? `\n  ${help}` : ''}\n`);
  process.exit(1);
}
