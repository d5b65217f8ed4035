import { parseArgs } from 'node:util';
import { playDays } from './playDays';
import { writeDiary } from './writeDiary';

// Plays the board for some weeks, in seconds: `npm run play -- --seed 7 --days 14`.

const { values } = parseArgs({
  options: { seed: { type: 'string', default: '7' }, days: { type: 'string', default: '14' } },
});
console.log(writeDiary(await playDays({ seed: values.seed, days: Number(values.days) })));
