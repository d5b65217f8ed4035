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
    /** What howler needs for another sound from the same file. */
    readonly source: { readonly src: string; readonly format: string },
    settle: { load: () => void; fail: (error: Error) => void },
  ) {
    const fail = (_: number, reason: unknown) =>
      settle.fail(new Error(`No sound, ${String(reason)}: ${name}`));
    this.#source = new Howl({ ...source, onload: settle.load, onloaderror: fail });
  }

  /** Rejects when the file cannot be decoded. The format is its ending, such as "mp3". */
  static load(name: string, file: Blob, format: string): Promise<AudioClip> {
    const source = { src: URL.createObjectURL(file), format };
    return new Promise((resolve, reject) => {
      const clip: AudioClip = new AudioClip(name, source, { load: () => resolve(clip), fail: reject });
    });
  }

  get loaded(): boolean {
    return this.#source.state() === 'loaded';
  }
}
