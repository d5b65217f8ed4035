import { expect, test } from 'vitest';
import { sounds } from '../../content/audio/common/sounds';
import { SAMPLE_RATE, synthesise } from './synthesise';

test('every sound can be heard, none is cut off', () => {
  const wrong = Object.entries(sounds).filter(([, sound]) => {
    const samples = synthesise(sound);
    const peak = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
    return !(peak > 0.1 && peak < 0.95 && samples.length > 0.1 * SAMPLE_RATE);
  });
  expect(wrong).toEqual([]);
});

test('a loop ends as it begins', () => {
  const samples = synthesise({ loop: true, volume: 1, layers: [{ voice: 'pad', notes: 'C4 E4', step: 1 }] });
  expect(samples).toHaveLength(2 * SAMPLE_RATE);
  expect(Math.abs((samples.at(-1) ?? 1) - (samples[0] ?? 0))).toBeLessThan(0.1);
});
