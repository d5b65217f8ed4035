import type { Layer, Sound, Voice } from '../../content/art/Sound';

export const SAMPLE_RATE = 32_000;

/** A voice gives the level at `t` seconds after the start of a note of `f` hertz. */
type Wave = (t: number, f: number) => number;

const tone = (t: number, f: number): number => Math.sin(2 * Math.PI * f * t);
const fade = (t: number, speed: number): number => Math.exp(-t * speed);
const swell = (t: number, attack: number): number => Math.min(1, t / attack);

/** A number from -1 to 1 that belongs to `i`: the same noise in every build. */
const chance = (i: number): number => {
  const x = Math.sin(i * 12.9898) * 43758.5453;
  return 2 * (x - Math.floor(x)) - 1;
};

/** Noise without hiss: it glides from one chance value to the next, `rate` times a second. */
const breath = (t: number, rate: number): number => {
  const i = Math.floor(t * rate);
  const part = t * rate - i;
  const ease = part * part * (3 - 2 * part);
  return chance(i) * (1 - ease) + chance(i + 1) * ease;
};

/** Wave and length in seconds. High partials die first, which is what makes a struck thing sound soft. */
const VOICES: Record<Voice, { wave: Wave; length: number }> = {
  marimba: {
    length: 0.9,
    wave: (t, f) =>
      swell(t, 0.003) *
      (tone(t, f) * fade(t, 7) + 0.22 * tone(t, 4 * f) * fade(t, 26) + 0.06 * tone(t, 9.2 * f) * fade(t, 60)),
  },
  bell: {
    length: 1.4,
    wave: (t, f) =>
      swell(t, 0.004) *
      (0.8 * tone(t, f) * fade(t, 4.5) +
        0.2 * tone(t, 2 * f) * fade(t, 7) +
        0.12 * tone(t, 3.01 * f) * fade(t, 14)),
  },
  pop: {
    length: 0.22,
    // The pitch climbs while the note dies: a bubble.
    wave: (t, f) => swell(t, 0.004) * fade(t, 30) * Math.sin(2 * Math.PI * f * (t + 5 * t * t)),
  },
  wood: {
    length: 0.22,
    wave: (t, f) => swell(t, 0.002) * (tone(t, f) * fade(t, 32) + 0.35 * tone(t, 2.71 * f) * fade(t, 55)),
  },
  air: {
    length: 0.3,
    wave: (t, f) => 0.5 * Math.sin((Math.PI * t) / 0.3) ** 2 * breath(t, 6 * f),
  },
  pad: {
    length: 3.4,
    wave: (t, f) =>
      swell(t, 0.7) *
      Math.min(1, (3.4 - t) / 1) *
      0.4 *
      (tone(t, f) + 0.6 * tone(t, f * 1.003) + 0.15 * tone(t, 2 * f)),
  },
};

const SEMITONES = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 } as const;

function frequency(note: string): number {
  const [, letter, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(note) ?? [];
  if (!letter) throw new Error(`No such note: ${note}`);
  const semitone = SEMITONES[letter as keyof typeof SEMITONES] + (sharp ? 1 : 0);
  return 440 * 2 ** ((semitone - 9) / 12 + Number(octave) - 4);
}

const strokes = ({ notes, step = 0 }: Layer): { at: number; pitches: string[] }[] =>
  notes
    .trim()
    .split(/\s+/)
    .map((note, i) => ({ at: i * step, pitches: note === '.' ? [] : note.split('+') }));

/** Turns a recipe into samples, as loud as its recipe says. */
export function synthesise(sound: Sound): Float32Array {
  const { layers, loop, volume } = Array.isArray(sound) ? { layers: sound, loop: false, volume: 0.6 } : sound;
  const ends = layers.map((layer) => {
    const played = strokes(layer);
    return loop ? played.length * (layer.step ?? 0) : (played.at(-1)?.at ?? 0) + VOICES[layer.voice].length;
  });
  const samples = new Float32Array(Math.round(Math.max(...ends) * SAMPLE_RATE));

  for (const layer of layers) {
    const { wave, length } = VOICES[layer.voice];
    for (const { at, pitches } of strokes(layer))
      for (const pitch of pitches) {
        const f = frequency(pitch);
        const first = Math.round(at * SAMPLE_RATE);
        for (let i = 0; i < length * SAMPLE_RATE; i++) {
          // In a loop the last notes ring on into the beginning.
          const index = (first + i) % samples.length;
          samples[index] = (samples[index] ?? 0) + (layer.volume ?? 1) * wave(i / SAMPLE_RATE, f);
        }
      }
  }
  const peak = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
  const loudest = Math.max(...layers.map((layer) => layer.volume ?? 1));
  return samples.map((sample) => (sample / peak) * volume * Math.min(1, loudest));
}
