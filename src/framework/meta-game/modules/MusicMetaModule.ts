import type { Random } from '#core/random/Random';
import type { AudioManager } from '../../audio/AudioManager';
import type { UserSettings } from '../../user/UserSettings';
import { MetaModule, type MetaModuleOptions } from '../MetaModule';

type Player = Pick<AudioManager, 'play' | 'stop' | 'setFinishListener'>;
type Settings = Pick<UserSettings, 'get'>;

interface Playlist {
  readonly tracks: string[];
  current: number;
}

export interface MusicMetaModuleOptions<Key extends string> extends MetaModuleOptions {
  readonly audioManager: Player;
  readonly random: Random;
  /** Names of tracks. */
  readonly playlists: Readonly<Record<Key, readonly string[]>>;
  readonly userSettings: Settings;
}

/** Plays the tracks of a list one after another, for ever, as long as the player wants music. */
export class MusicMetaModule<Key extends string = string> extends MetaModule {
  static readonly NAME = 'music';

  readonly #audioManager: Player;
  readonly #random: Random;
  readonly #userSettings: Settings;
  readonly #playlists: ReadonlyMap<string, Playlist>;
  #sound = -1;
  #playing: Key | null = null;
  /** The list to play, also while the music is off. */
  #wanted: Key | null = null;
  #isSilent = false;

  constructor({ audioManager, random, playlists, userSettings, ...options }: MusicMetaModuleOptions<Key>) {
    super(options);
    this.#audioManager = audioManager;
    this.#random = random;
    this.#userSettings = userSettings;
    this.#playlists = new Map(
      Object.entries<readonly string[]>(playlists).map(([key, tracks]) => [
        key,
        { tracks: [...tracks], current: 0 },
      ]),
    );
  }

  override async init(): Promise<void> {
    for (const playlist of this.#playlists.values()) {
      this.#random.shuffle(playlist.tracks);
      playlist.current = 0;
    }
  }

  /** Continues with the track at which the list was stopped. */
  play(key: Key): void {
    this.#wanted = key;
    const playlist = this.#playlists.get(key);
    if (!playlist || this.#isSilent || !this.#userSettings.get('music')) return;
    if (this.#playing !== null && this.#playing !== key) this.stop();
    const track = playlist.tracks[playlist.current];
    if (this.#sound !== -1 || track === undefined) return;
    const sound = this.#audioManager.play(track);
    if (sound < 0) return;
    this.#playing = key;
    this.#sound = sound;
    this.#audioManager.setFinishListener(sound, () => {
      this.#sound = -1;
      playlist.current = (playlist.current + 1) % playlist.tracks.length;
      this.play(key);
    });
  }

  resume(): void {
    if (this.#wanted !== null) this.play(this.#wanted);
  }

  stop(): void {
    this.#audioManager.stop(this.#sound);
    this.#sound = -1;
    this.#playing = null;
  }

  /** Stops the music until the returned function is called, even if `play` is called meanwhile. */
  silence(): () => void {
    this.#isSilent = true;
    this.stop();
    return () => {
      this.#isSilent = false;
      this.resume();
    };
  }

  override async release(): Promise<void> {
    this.stop();
  }
}
