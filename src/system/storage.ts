/** Texts by key, kept by the device. */
export interface KeyValueStore {
  get(key: string): string | null;
  /** Throws when the device refuses, for want of room say. */
  set(key: string, text: string): void;
  remove(key: string): void;
  keys(): string[];
}

/** Forgets everything when the program ends. */
export function memoryStore(): KeyValueStore {
  const texts = new Map<string, string>();
  return {
    get: (key) => texts.get(key) ?? null,
    set: (key, text) => void texts.set(key, text),
    remove: (key) => void texts.delete(key),
    keys: () => [...texts.keys()],
  };
}

function browserStore(storage: Storage): KeyValueStore {
  return {
    get: (key) => storage.getItem(key),
    set: (key, text) => storage.setItem(key, text),
    remove: (key) => storage.removeItem(key),
    // By index: the object's property names leave out keys such as "length".
    keys: () =>
      Array.from({ length: storage.length }, (_, index) => storage.key(index)).filter((key) => key !== null),
  };
}

function openDeviceStore(): KeyValueStore {
  if (typeof window === 'undefined') return memoryStore();
  try {
    // Some browsers throw at the mere mention, some hold null.
    if (window.localStorage) return browserStore(window.localStorage);
  } catch {
    // Forbidden: the same as absent.
  }
  console.warn('This browser keeps no data, progress ends with the page: localStorage');
  return memoryStore();
}

export const deviceStore: KeyValueStore = openDeviceStore();
