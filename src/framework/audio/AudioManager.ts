import { audio } from '#engine/audio/audio';
import type { AudioClip } from '#engine/audio/AudioClip';

export interface PlayOptions {
  readonly loop?: boolean;
  /** From 0 to 1. */
  readonly volume?: number;
  /**
   * The share of a sound, from 0 to 1, that must have been played before the same sound can start again.
   * Without it, a sound must end first.
   */
  readonly mergable?: number;
}

declare module '#core/di/Services' {
  interface Services {
    AudioManager: AudioManager;
  }
}

/** Plays the sounds of the game by their names. */
export class AudioManager {
  readonly #table: Readonly<Record<string, PlayOptions>>;
  readonly #debug: boolean;
  readonly #clips = new Map<string, AudioClip>();
  /** The id of the last play of each sound. */
  readonly #newest = new Map<string, number>();

  /** With `debug`, the console names each sound that is to start, with its options. */
  constructor(table: Readonly<Record<string, PlayOptions>> = {}, { debug = false } = {}) {
    this.#table = table;
    this.#debug = debug;
  }

  registerSource(key: string, clip: AudioClip): void {
    this.#clips.set(key, clip);
  }

  /** Returns the id of the new sound, that of the running one if it may not start again, or -1 without a clip. */
  play(key: string, options: PlayOptions = {}): number {
    const { mergable, ...rest } = { ...this.#table[key], ...options };
    const running = this.getInstanceId(key);
    if (audio.isPlaying(running) && !isPast(running, mergable)) return running;
    if (this.#debug) console.log('[AudioManager] play', key, rest);
    const id = audio.play(this.#clips.get(key) ?? null, rest);
    this.#newest.set(key, id);
    return id;
  }

  /** Returns the id of the last play of this sound, or -1 if it has not been played yet. */
  getInstanceId(key: string): number {
    return this.#newest.get(key) ?? -1;
  }

  stop(id: number): void {
    audio.stop(id);
  }

  /** Calls back when the sound has come to its natural end. */
  setFinishListener(id: number, callback: () => unknown): void {
    audio.onFinish(id, callback);
  }
}

/** Whether that share of the sound has been heard; one that has just begun has not. */
function isPast(id: number, share = Infinity): boolean {
  const [time, duration] = [audio.currentTime(id), audio.duration(id)];
  return time > 0 && duration > 0 && time / duration >= share;
}
