import { Howl } from 'howler';

/** A sound as an asset. */
export class AudioClip {
  /** Never played: as long as it exists, howler keeps the decoded sound in memory for all others of this address. */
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
