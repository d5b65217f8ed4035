import { Howl, Howler } from 'howler';
import { system } from '#system/system';
import { attempt } from '../errors';
import type { AudioClip } from './AudioClip';

// By default, howler suspends the sound after a while of silence. If a phone takes the sound away meanwhile, howler never
// resumes it.
Howler.autoSuspend = false;

/** Null before the first sound is loaded, and in browsers without one. */
const context = (): AudioContext | null => Howler.ctx;

interface Sound {
  readonly howl: Howl;
  readonly loop: boolean;
  /** Whether it waits because the page is hidden, or because the phone has taken the sound away. */
  isHeld: boolean;
  onFinish: (() => unknown) | null;
}

/** Plays sounds. Each call of `play` returns a new id; calls with the id of a sound that has ended do nothing. */
class Audio {
  readonly #sounds = new Map<number, Sound>();
  #lastId = -1;
  #isHidden = false;

  constructor() {
    system.on('hide', () => {
      this.#isHidden = true;
      for (const sound of this.#sounds.values()) {
        // A sound that still waits for the player's first gesture does not play yet, and cannot be paused.
        if (!sound.howl.playing()) continue;
        sound.isHeld = true;
        sound.howl.pause();
      }
      void context()?.suspend();
    });
    system.on('show', () => {
      this.#isHidden = false;
      this.#wake();
    });
    globalThis.window?.addEventListener('pointerup', () => this.#wake(), { capture: true, passive: true });
  }

  /**
   * Returns the id of the sound, or -1 if the clip is not loaded. Browsers play nothing before the player's first
   * gesture: until then the sound counts as playing, and it begins with the gesture.
   */
  play(clip: AudioClip | null, { loop = false, volume = 1 } = {}): number {
    if (!clip?.loaded) return -1;
    const id = ++this.#lastId;
    // A new `Howl` for each play: settings of a single sound within a shared one would wait for the gesture too.
    const howl = new Howl({ ...clip.source, loop, volume });
    const sound: Sound = { howl, loop, isHeld: false, onFinish: null };
    howl.on('playerror', () => this.stop(id));
    howl.on('end', () => {
      if (loop) return;
      this.stop(id);
      if (sound.onFinish) attempt(sound.onFinish, undefined);
    });
    this.#sounds.set(id, sound);
    this.#start(sound);
    return id;
  }

  stop(id: number): void {
    this.#sounds.get(id)?.howl.unload();
    this.#sounds.delete(id);
  }

  isPlaying(id: number): boolean {
    return this.#sounds.has(id);
  }

  /** Seconds. */
  currentTime(id: number): number {
    return this.#sounds.get(id)?.howl.seek() ?? 0;
  }

  /** Seconds. */
  duration(id: number): number {
    return this.#sounds.get(id)?.howl.duration() ?? 0;
  }

  /** Calls `fn` when the sound has been played to its end, but not when it is stopped. Replaces an earlier `fn`. */
  onFinish(id: number, fn: () => unknown): void {
    const sound = this.#sounds.get(id);
    if (sound) sound.onFinish = fn;
  }

  #start(sound: Sound): void {
    sound.isHeld = this.#isHidden || context()?.state === 'interrupted';
    if (!sound.isHeld) sound.howl.play();
  }

  /**
   * Phones take the sound away for a call or while the page is hidden. Some give it back only when they are asked, and
   * refuse while the call lasts, so each touch asks again.
   */
  #wake(): void {
    if (this.#isHidden) return;
    const goOn = () => {
      for (const [id, sound] of this.#sounds) {
        if (!sound.isHeld) continue;
        // Short sounds that have not begun belong to what the player saw before. All of them would now begin at once.
        if (sound.loop || sound.onFinish || sound.howl.seek() > 0) this.#start(sound);
        else this.stop(id);
      }
    };
    Promise.resolve(context()?.resume()).then(goOn, () => {});
  }
}

export const audio = new Audio();
