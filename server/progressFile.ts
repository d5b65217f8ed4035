import { isItem } from './items';
import { isRecord, type JsonRecord } from './json';
import type { Player } from './Players';

type Kept = Pick<Player, 'items' | 'settings' | 'modules'>;

const MODULE = /^meta\.common\.([^$].*)$/;

/**
 * Reads a player's progress from a file with the keys of the device's storage. If one part is invalid, the others are
 * still read.
 */
export function readProgress(file: JsonRecord): Kept {
  const items = file['user.items'];
  const settings = file['user.settings'];
  const modules = Object.entries(file).flatMap(([key, value]) => {
    const [, module] = MODULE.exec(key) ?? [];
    return module === undefined ? [] : [[module, value] as const];
  });
  return {
    items: Array.isArray(items) ? items.filter(isItem) : [],
    settings: isRecord(settings) ? settings : null,
    modules: Object.fromEntries(modules),
  };
}

export function writeProgress({ items, settings, modules }: Kept): JsonRecord {
  const named = Object.entries(modules).map(([module, value]) => [`meta.common.${module}`, value] as const);
  return {
    'user.items': items,
    ...(settings && { 'user.settings': settings }),
    ...Object.fromEntries(named),
  };
}
