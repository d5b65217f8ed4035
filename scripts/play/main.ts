import { parseArgs } from 'node:util';
import { EVENINGS, FOUR_VISITS, playDays } from './playDays';
import { writeDiaries } from './writeDiaries';

// Plays the board for some weeks within seconds, with two players: one comes four times a day, the other one each
// evening.
// `npm run play -- --seed 7 --days 14`

const { values } = parseArgs({
  options: { seed: { type: 'string', default: '7' }, days: { type: 'string', default: '14' } },
});
const diaries = [];
for (const hours of [FOUR_VISITS, EVENINGS])
  diaries.push(await playDays({ seed: values.seed, days: Number(values.days), hours }));
console.log(writeDiaries(diaries));
