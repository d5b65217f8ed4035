export type Voice = 'marimba' | 'bell' | 'pop' | 'wood' | 'air' | 'pad';

export interface Layer {
  voice: Voice;
  /** Notes one after another: "C5 . E5+G5", where "." rests and "+" joins. */
  notes: string;
  /** Seconds from one note to the next. */
  step?: number;
  volume?: number;
}

/** Layers that sound together; a looping one runs on into its own beginning. */
export type Sound = Layer[] | { layers: Layer[]; loop: true; volume: number };

/** What a `sounds.ts` exports: the sounds of its folder by name. */
export type Sounds = Record<string, Sound>;
