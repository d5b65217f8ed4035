/** Shows a step as it stands `time` seconds after its start. */
export type Play = (time: number) => void;

/** Whether the run that plays a step still goes on. */
export interface Playback {
  readonly running: boolean;
}

/**
 * A change that takes time: a value that can be used again and on many targets.
 * `play` is called once for each use. Its answer is called with times from the step's start on, and last with
 * its whole duration; nothing is read from the target or written to it before the first of these calls.
 */
export interface Step {
  /** Seconds. */
  readonly duration: number;
  play(target: object, playback: Playback): Play;
}
