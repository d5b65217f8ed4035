import { bundles } from '#engine/assets/bundles';
import { splitPath } from '#engine/assets/paths';
import type { AudioClip } from '#engine/audio/AudioClip';
import { LoadTask } from '../loading/LoadTask';
import type { AudioManager } from './AudioManager';

const DEFAULT_FORMATS: readonly string[] = ['mp3', 'ogg'];

export interface AudioManagerLoadTaskOptions {
  readonly audioManager: AudioManager;
  /** Paths of the sounds, without their format. */
  readonly config: Readonly<Record<string, string>>;
  /** The first that the device plays is taken. */
  readonly formats?: readonly string[];
}

/** Loads all sounds in a format that the device plays. On a device that plays none the game is silent. */
export class AudioManagerLoadTask extends LoadTask<void> {
  readonly #options: AudioManagerLoadTaskOptions;

  constructor(options: AudioManagerLoadTaskOptions) {
    super();
    this.#options = options;
  }

  override get description(): string {
    return 'audio';
  }

  override load(): Promise<void> {
    return this.processLoading(this.#fetch(), () => undefined);
  }

  async #fetch(): Promise<void> {
    const { audioManager, config } = this.#options;
    const format = await this.#findFormat();
    if (!format) return;
    const register = async ([key, path]: [string, string]) =>
      audioManager.registerSource(key, await loadClip(path, format));
    await Promise.all(Object.entries(config).map(register));
  }

  /** Tries the formats on the last sound. */
  async #findFormat(): Promise<string | null> {
    const { config, formats = DEFAULT_FORMATS } = this.#options;
    const probe = Object.values(config).at(-1);
    if (!probe) return null;
    for (const format of formats) {
      try {
        await loadClip(probe, format);
        return format;
      } catch (error) {
        console.warn(`No sound as ${format}:`, error);
      }
    }
    return null;
  }
}

/** A file is in a folder that is named after its format, such as "sounds/mp3/click" for "sounds/click". */
async function loadClip(path: string, format: string): Promise<AudioClip> {
  const [name, rest] = splitPath(path);
  const bundle = await bundles.open(name);
  const at = rest.lastIndexOf('/') + 1;
  return bundle.load(`${rest.slice(0, at)}${format}/${rest.slice(at)}`, 'audio');
}
