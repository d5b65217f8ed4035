import type { pageSteps } from '#game/house/story/pageSteps';
import type { Line } from './story';

/** A step in the format that the game reads. `pageSteps` defines what each type does. */
export interface Step {
  type: keyof ReturnType<typeof pageSteps>;
  target?: string;
  options?: string[];
}

export type Scenario = { steps: Step[][] };

/** Moves the camera and Mirta to the place of the task. Mirta stays where she is if there is no point for her. */
export const arrive: Step[] = [
  { type: 'move-camera', target: '$currentPath', options: ['camera'] },
  { type: 'move-object', target: 'mirta' },
  { type: 'rotate-object', target: 'mirta', options: ['$currentPath', 'camera'] },
];
export const wait = (seconds: number): Step[] => [{ type: 'second-wait', target: String(seconds) }];
export const work: Step[] = [{ type: 'change-object' }];
export const reward: Step[] = [{ type: 'task-reward' }];
/** Returns to the usual zoom, and moves the camera to the next task. */
export const onward: Step[] = [
  { type: 'move-camera', target: '$nextPath', options: ['camera'] },
  { type: 'zoom' },
];

/** Plays a conversation at the place of the task, or at another one. */
export const talk = (conversation: number, place?: string): Step[] => [
  { type: 'show-conversation', target: String(conversation), ...(place && { options: [place] }) },
];

/** Moves the camera to a place. It is necessary for pages that do not belong to a task. */
export const look = (place: string): Step[] => [{ type: 'move-camera', target: place, options: ['camera'] }];

export const gather = (place: string, lines: readonly Pick<Line, 'speaker'>[] = []): Step[] =>
  [...new Set(lines.map(({ speaker }) => speaker))].flatMap((who) => [
    { type: 'move-object', target: who, options: [place, who] },
    { type: 'rotate-object', target: who, options: [place, 'camera'] },
  ]);

export const hide = (...all: readonly string[]): Step[] =>
  all.map((target) => ({ type: 'hide-object', target }));
