import { parseArgs } from 'node:util';
import { killBrowser } from './browser/killBrowser';
import { shrink } from './shrink';
import { simulate } from './simulate';

// Plays randomly with an unreliable device and network, and checks the rules of the game:
// `npm run simulate -- --seeds 1-200 --inputs 500`. With `--shrink`, a game that breaks a rule is reduced to the inputs
// that are necessary for it. `npm run simulate -- --browser 20` kills a real browser this many times instead.

const { values } = parseArgs({
  options: {
    seeds: { type: 'string', default: '1-200' },
    inputs: { type: 'string', default: '500' },
    shrink: { type: 'boolean', default: false },
    browser: { type: 'string' },
  },
});
if (values.browser !== undefined) {
  await killBrowser(Number(values.browser));
  process.exit();
}
const [first = 1, last = first] = values.seeds.split('-').map(Number);
const started = Date.now();
let [inputs, restarts, broken] = [0, 0, 0];
for (let seed = first; seed <= last; seed++) {
  const played = seed - first;
  if (played > 0 && played % 20 === 0) console.log(`${played} games so far`);
  const outcome = await simulate({ seed, inputs: Number(values.inputs) });
  inputs += outcome.done.length;
  restarts += outcome.restarts;
  if (!outcome.broken) continue;
  broken++;
  console.log(`Seed ${seed}, input ${outcome.done.length}: ${outcome.broken.message}`);
  if (!values.shrink) continue;
  const { done, broken: cause } = await shrink(seed, outcome);
  console.log(`  By these alone: ${done.map((op) => JSON.stringify(op)).join(' ')}\n  ${cause?.message}`);
}
const seconds = Math.round((Date.now() - started) / 1000);
console.log(
  `${last - first + 1} games, ${inputs} inputs, ${restarts} restarts, ${seconds} s: ${broken} broken`,
);
process.exit(broken > 0 ? 1 : 0);
