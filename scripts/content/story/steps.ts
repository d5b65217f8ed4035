import type { pageSteps } from '#game/house/story/pageSteps';
import type { Line } from './story';

/** A step as the game reads it; `pageSteps` knows what each does. */
export interface Step {
  type: keyof ReturnType<typeof pageSteps>;
  target?: string;
  options?: string[];
}

export type Scenario = { steps: Step[][] };

/** The camera and Mirta come to the place of the task. Where the map has no point for Mirta she stays where she is. */
export const arrive: Step[] = [
  { type: 'move-camera', target: '$currentPath', options: ['camera'] },
  { type: 'move-object', target: 'mirta' },
  { type: 'rotate-object', target: 'mirta', options: ['$currentPath', 'camera'] },
];
export const wait = (seconds: number): Step[] => [{ type: 'second-wait', target: String(seconds) }];
export const work: Step[] = [{ type: 'change-object' }];
export const reward: Step[] = [{ type: 'task-reward' }];
/** Back to the usual distance, and on to what can be done next. */
export const onward: Step[] = [
  { type: 'move-camera', target: '$nextPath', options: ['camera'] },
  { type: 'zoom' },
];

/** Where the task is, or at another place. */
export const talk = (conversation: number, place?: string): Step[] => [
  { type: 'show-conversation', target: String(conversation), ...(place && { options: [place] }) },
];

/** What belongs to no task has to say where it plays. */
export const look = (place: string): Step[] => [{ type: 'move-camera', target: place, options: ['camera'] }];

export const gather = (place: string, lines: readonly Pick<Line, 'speaker'>[] = []): Step[] =>
  [...new Set(lines.map(({ speaker }) => speaker))].flatMap((who) => [
    { type: 'move-object', target: who, options: [place, who] },
    { type: 'rotate-object', target: who, options: [place, 'camera'] },
  ]);

export const hide = (...all: readonly string[]): Step[] =>
  all.map((target) => ({ type: 'hide-object', target }));
