import { runTool } from './run.js';
import { giveUp, say } from './say.js';

/** @typedef {[what: string, tool: string, args: string[]]} Step */

/** @type {Step} */
export const MAKE_ASSETS = ['Making pictures and sounds', 'tsx', ['scripts/assets/main.ts']];
/** @type {Step} */
export const BUILD_GAME = ['Building the game', 'vite', ['build', '--logLevel', 'warn']];

/**
 * Runs steps at the same time. If some of them fail, it prints their names and ends the program.
 * @param {Step[]} steps
 */
export async function takeTogether(...steps) {
  for (const [what] of steps) say(what);
  const codes = await Promise.all(steps.map(([, tool, args]) => runTool(tool, args)));
  const failed = steps.filter((_, i) => codes[i] !== 0).map(([what]) => what);
  if (failed.length > 0) giveUp(`${failed.join(', ')}: something is wrong, see above.`);
}

/**
 * Runs steps one after another, until one of them fails.
 * @param {Step[]} steps
 */
export async function take(...steps) {
  for (const step of steps) await takeTogether(step);
}
