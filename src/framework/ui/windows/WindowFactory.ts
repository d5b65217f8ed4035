import { deepMerge } from '#core/data/deepMerge';
import type { WindowComponent, WindowSettings } from './WindowComponent';
import type { SoundPlayer, WindowEntry } from './WindowEntry';

export interface WindowFactoryOptions {
  /** The catalogue. */
  readonly windows: Readonly<Record<string, WindowEntry>>;
  readonly audioEffectsPlayer?: SoundPlayer;
  /** Defaults for all windows, which the catalogue overrides. */
  readonly defaultOptions?: object;
}

/** Builds windows by their names. */
export class WindowFactory {
  constructor(private readonly options: WindowFactoryOptions) {}

  /** The options override the window's entry, which overrides its parent's entry. */
  create(key: string, options: object = {}): WindowComponent {
    const { audioEffectsPlayer, defaultOptions } = this.options;
    const entry = this.#find(key, 'window');
    const parent = entry.parent === undefined ? {} : this.#find(entry.parent, 'parent window');
    const settings: WindowEntry = deepMerge({ audioEffectsPlayer }, defaultOptions, parent, entry, options);
    if (!settings.prefab) throw new Error(`Window without a prefab: ${key}`);
    const window = settings.prefab.create();
    window.initialize(key, settings as WindowSettings);
    return window;
  }

  #find(key: string, what: string): WindowEntry {
    const { windows } = this.options;
    const entry = Object.hasOwn(windows, key) ? windows[key] : null;
    if (!entry) throw new Error(`Not found ${what} path by key: ${key}`);
    return entry;
  }
}
