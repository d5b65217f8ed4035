import { runTool } from './run.js';
import { giveUp, say } from './say.js';

/** @typedef {[what: string, tool: string, args: string[]]} Step */

/** @type {Step} */
export const MAKE_ASSETS = ['Making pictures and sounds', 'tsx', ['scripts/assets/main.ts']];
/** @type {Step} */
export const BUILD_GAME = ['Building the game', 'vite', ['build', '--logLevel', 'warn']];

/**
 * Runs one step after the other. The first that fails ends the program.
 * @param {Step[]} steps
 */
export async function take(...steps) {
  for (const [what, tool, args] of steps) {
    say(what);
    if ((await runTool(tool, args)) !== 0) giveUp(`${what}: something is wrong, see above.`);
  }
}
