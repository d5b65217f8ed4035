/** The speakers, including the dog. Their keys are also those of portraits, figures and name plates. */
export const speakerNames = {
  mirta: { en: 'Mirta', ru: 'Мирта' },
  radko: { en: 'Radko', ru: 'Радко' },
  garda: { en: 'Garda', ru: 'Гарда' },
  zuza: { en: 'Zuza', ru: 'Зуза' },
  yola: { en: 'Yola', ru: 'Йола' },
  lott: { en: 'Lott', ru: 'Лотт' },
  deposit: { en: 'Deposit', ru: 'Залог' },
  dorotea: { en: 'Dorotea', ru: 'Доротея' },
} as const;

export type Speaker = keyof typeof speakerNames;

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

/** The conversations before and after a task. */
export interface Talk {
  before?: Line[];
  after?: Line[];
}

export interface Task extends Talk {
  id: number;
  /** The tasks of the same page that must be done first. For a story, this is the task after which it begins. */
  parents: number[];
  icon: Icon;
  /** The object that changes to its next look. Without one, the task only has a place. */
  object?: string;
  place: string;
  /** The price: a band from 1 to 5, a number of coins, or the piece for a story. */
  price: { band: number } | { coins: number } | { piece: string };
  title: Wording;
  /** The name of the task's own scenario, if none of the common ones fits. */
  scenario?: string;
}

export interface Page {
  page: number;
  title: Wording;
  zone: string;
  /** Where the page begins. This is the place of its first task, unless the page names another one. */
  place: string;
  plot: string;
  /** The conversation at the arrival, which only the first page has. */
  intro?: Line[];
  start?: Line[];
  tasks: Task[];
}
