import { Howl } from 'howler';

/** A sound as an asset. */
export class AudioClip {
  /**
   * This sound is never played. While it exists, howler keeps the decoded file in memory for all sounds with its
   * address.
   */
  readonly #source: Howl;

  private constructor(
    readonly name: string,
    readonly url: string,
    settle: { load: () => void; fail: (error: Error) => void },
  ) {
    const fail = (_: number, reason: unknown) =>
      settle.fail(new Error(`No sound, ${String(reason)}: ${name}`));
    this.#source = new Howl({ src: url, onload: settle.load, onloaderror: fail });
  }

  /** Rejects when the file cannot be fetched or decoded. */
  static load(name: string, url: string): Promise<AudioClip> {
    return new Promise((resolve, reject) => {
      const clip: AudioClip = new AudioClip(name, url, { load: () => resolve(clip), fail: reject });
    });
  }

  get loaded(): boolean {
    return this.#source.state() === 'loaded';
  }
}
