/** The people (and the dog) who speak; their names are the keys of portraits, figures and name plates. */
export const CAST = {
  mirta: { en: 'Mirta', ru: 'Мирта' },
  radko: { en: 'Radko', ru: 'Радко' },
  garda: { en: 'Garda', ru: 'Гарда' },
  zuza: { en: 'Zuza', ru: 'Зуза' },
  yola: { en: 'Yola', ru: 'Йола' },
  lott: { en: 'Lott', ru: 'Лотт' },
  deposit: { en: 'Deposit', ru: 'Залог' },
  dorotea: { en: 'Dorotea', ru: 'Доротея' },
} as const;

export type Speaker = keyof typeof CAST;

export const EMOTIONS = ['default', 'happy', 'surprised', 'grumpy', 'thinking'] as const;
export type Emotion = (typeof EMOTIONS)[number];

export const ICONS = ['build', 'cleaning', 'talk', 'interaction', 'gardening'] as const;
export type Icon = (typeof ICONS)[number];

/** A text in both languages. */
export interface Wording {
  en: string;
  ru: string;
}

export interface Line extends Wording {
  speaker: Speaker;
  emotion: Emotion;
}

/** Talk around a task, each a conversation of its own. */
export interface Talk {
  before?: Line[];
  after?: Line[];
}

export interface Task extends Talk {
  id: number;
  /** Tasks of the same page that must be done first; for a story, the task after which it begins. */
  parents: number[];
  icon: Icon;
  /** The thing on the map that takes its next look; without one the task only has a place. */
  object?: string;
  place: string;
  /** A band from 1 to 5, exact coins, or the piece that pays for a story. */
  price: { band: number } | { coins: number } | { piece: string };
  title: Wording;
  /** Its own scenario, where the common ones will not do. */
  scenario?: string;
}

export interface Page {
  page: number;
  title: Wording;
  zone: string;
  plot: string;
  /** What is said on arrival, before the first page only. */
  intro?: Line[];
  start?: Line[];
  tasks: Task[];
}
