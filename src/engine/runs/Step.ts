/** Updates the target to its state `time` seconds after the start of the step. */
export type Play = (time: number) => void;

/** The run that plays a step: after a call that ends it, the step must not go on. */
export interface Playback {
  readonly running: boolean;
}

/**
 * A change that takes time. The same step can be played many times and on many targets.
 * `play` is called once each time. The function that it returns is called with the seconds since the step's start, the
 * last time with the whole duration. Nothing may be read from the target or written to it before its first call.
 */
export interface Step {
  /** Seconds. */
  readonly duration: number;
  play(target: object, playback: Playback): Play;
}
