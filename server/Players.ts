import { randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Item } from './items';
import { isRecord, type JsonRecord } from './json';
import type { Stamped } from './sync';

/** Changes come in bursts; one write serves them all. */
const SAVE_DELAY = 200;

/** All that a reset begins anew. */
interface Progress {
  firstLoginAt: string;
  sessions: number;
  items: Stamped<Item[]>;
  settings: Stamped<JsonRecord | null>;
  activity: Stamped<JsonRecord | null>;
  install: Stamped<JsonRecord | null>;
  modules: Stamped<JsonRecord>;
}

export interface Player extends Progress {
  /** Begins the player's keys on the device, where a point ends it. */
  readonly id: string;
  readonly token: string;
  /** The kind of sign-in, and who has signed in. */
  readonly type: string;
  readonly userId: string;
}

export const newProgress = (): Progress => ({
  firstLoginAt: new Date().toISOString(),
  sessions: 0,
  items: { data: [], updatedAt: 0 },
  settings: { data: null, updatedAt: 0 },
  activity: { data: null, updatedAt: 0 },
  install: { data: null, updatedAt: 0 },
  modules: { data: {}, updatedAt: 0 },
});

/** Everybody who has ever signed in, kept in one file; without a file, in memory alone. */
export class Players {
  readonly #file: string | undefined;
  readonly #players: Player[];
  #pendingSave: NodeJS.Timeout | undefined;

  constructor(file?: string) {
    this.#file = file;
    this.#players = file && existsSync(file) ? readPlayers(file) : [];
  }

  find(fields: Partial<Pick<Player, 'id' | 'token' | 'type' | 'userId'>>): Player | null {
    const entries = Object.entries(fields) as [keyof typeof fields, string][];
    return this.#players.find((player) => entries.every(([field, value]) => player[field] === value)) ?? null;
  }

  add(type: string, userId: string): Player {
    const player = { id: randomUUID(), token: randomUUID(), type, userId, ...newProgress() };
    this.#players.push(player);
    return player;
  }

  saveSoon(): void {
    this.#pendingSave ??= setTimeout(() => this.saveNow(), SAVE_DELAY);
  }

  /** Writes what is pending. The file is replaced whole, so that no crash leaves half of it. */
  saveNow(): void {
    if (!this.#pendingSave) return;
    clearTimeout(this.#pendingSave);
    this.#pendingSave = undefined;
    if (!this.#file) return;
    try {
      mkdirSync(dirname(this.#file), { recursive: true });
      writeFileSync(`${this.#file}.new`, JSON.stringify(this.#players));
      renameSync(`${this.#file}.new`, this.#file);
    } catch (error) {
      console.error(`Players cannot be kept: ${this.#file}`, error);
    }
  }
}

function readPlayers(file: string): Player[] {
  const text = readFileSync(file, 'utf8');
  try {
    const players: unknown = JSON.parse(text);
    if (Array.isArray(players) && players.every(isPlayer)) return players;
  } catch {
    // Damaged, like a file of another form.
  }
  const aside = `${file}.damaged-${Date.now()}`;
  renameSync(file, aside);
  console.warn(`The players' file cannot be read. All begin anew, and it is set aside: ${aside}`);
  return [];
}

function isPlayer(value: unknown): value is Player {
  if (!isRecord(value)) return false;
  const texts = [value.id, value.token, value.type, value.userId, value.firstLoginAt];
  const copies = [value.items, value.settings, value.activity, value.install, value.modules];
  return texts.every((text) => typeof text === 'string') && copies.every(isRecord);
}
