import { expect, test } from 'vitest';
import type { Score } from '../../content/art/Sound';
import { sounds } from '../../content/audio/common/sounds';
import { keyOf, readScore } from './notes';
import { loudestMoment, onPhone, SAMPLE_RATE, synthesise } from './synthesise';
import { likeness, printOf } from './testing/likeness';

const score = (rows: string): Score => ({ rows, bar: 1, mix: { flute: 1 }, volume: 0.5 });

test('every sound can be heard on a phone, and none is cut off', () => {
  const wrong = Object.entries(sounds).filter(([, sound]) => {
    const samples = synthesise(sound);
    const peak = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
    return !(loudestMoment(onPhone(samples)) > 0.03 && peak < 0.95 && samples.length > 0.1 * SAMPLE_RATE);
  });
  expect(wrong.map(([name]) => name)).toEqual([]);
});

test('no two effects are so similar that they could be confused', () => {
  const effects = Object.entries(sounds).flatMap(([name, sound]) =>
    Array.isArray(sound) ? [{ name, print: printOf(synthesise(sound)) }] : [],
  );
  const twins = effects.flatMap((one, i) =>
    effects
      .slice(i + 1)
      .filter((other) => likeness(one.print, other.print) > 0.85)
      .map((other) => `${one.name} ${other.name}`),
  );
  expect(twins).toEqual([]);
});

test('effects only use the notes C D E G A, and the music never has notes that clash with two of them', () => {
  const letters = (pitches: string[]) => new Set(pitches.map((pitch) => keyOf(pitch) % 12));
  for (const sound of Object.values(sounds))
    if (Array.isArray(sound)) {
      const pitches = sound.flatMap(({ notes }) => notes.match(/[A-G][#b]?\d/g) ?? []);
      expect([0, 2, 4, 7, 9]).toEqual(expect.arrayContaining([...letters(pitches)]));
    } else {
      const played = letters(readScore(sound).strokes.map(({ pitch }) => pitch));
      expect([1, 3, 8].filter((key) => played.has(key))).toEqual([]);
    }
});

test('a score holds notes over bar lines, slows down, and rejects a system with rows of different lengths', () => {
  const { starts, strokes } = readScore(
    score(`
      Prose is left out.
      pace  | 100   | 80   |
      flute | C5 D5 | - .  |
    `),
  );
  expect(starts).toEqual([0, 1, 2.25]);
  expect(strokes.map(({ pitch }) => pitch)).toEqual(['C5', 'D5']);
  expect(strokes[1]?.held).toBeCloseTo(0.5 + 0.625);
  expect(() => readScore(score('loud | 5 | 5 |\nflute | C5 |'))).toThrow('flute');
});

test('the end of a loop can still be heard at its beginning', () => {
  const samples = synthesise(score('flute | . C5 |'));
  expect(samples).toHaveLength(SAMPLE_RATE);
  expect(loudestMoment(samples.subarray(0, SAMPLE_RATE / 10))).toBeGreaterThan(0.05);
  expect(Math.abs(samples.at(-1)! - samples[0]!)).toBeLessThan(0.1);
});
