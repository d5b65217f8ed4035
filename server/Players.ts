import { createHash, randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Item } from './items';
import { isRecord, type JsonRecord } from './json';
import type { Version } from './version';

/**
 * Milliseconds before changes are written. Several changes usually follow one another, and are then written together.
 */
const SAVE_DELAY = 200;

/** The part of a player's data that a reset replaces. */
interface Progress {
  readonly firstLoginAt: string;
  /** The number of the session in which the player began. */
  firstSession: number;
  /** The version of the items, settings and modules together. */
  version: Version;
  items: readonly Item[];
  settings: JsonRecord | null;
  modules: JsonRecord;
}

export interface Player extends Progress {
  /** The player's keys in the device's storage begin with this id. It ends at a point, so it contains none. */
  readonly id: string;
  /** `type` is the kind of sign-in, and `userId` identifies the player for it. */
  readonly type: string;
  readonly userId: string;
  /** The number of the latest session. */
  session: number;
  /** The token of the latest session. Requests with the token of an earlier one are refused. */
  token: string;
  activity: JsonRecord | null;
  install: JsonRecord | null;
}

/** Returns an empty progress. Its version is later than any that a device can have in this session. */
export const newProgress = (session: number): Progress => ({
  firstLoginAt: new Date().toISOString(),
  firstSession: session + 1,
  version: [session + 1, 0],
  items: [],
  settings: null,
  modules: {},
});

/** All players who have ever signed in. They are stored in one file or, without a file, only in memory. */
export class Players {
  readonly #file: string | undefined;
  readonly #players: Player[];
  #pendingSave: NodeJS.Timeout | undefined;
  /** Players who have not used their latest session yet. They may not have received the answer to their sign-in. */
  readonly #unused = new WeakSet<Player>();

  constructor(file?: string) {
    this.#file = file;
    this.#players = file && existsSync(file) ? readPlayers(file) : [];
  }

  find(fields: Partial<Pick<Player, 'id' | 'token' | 'type' | 'userId'>>): Player | null {
    const entries = Object.entries(fields) as [keyof typeof fields, string][];
    return this.#players.find((player) => entries.every(([field, value]) => player[field] === value)) ?? null;
  }

  /** Begins a new session, which ends the one before. */
  signIn(type: string, userId: string): Player {
    const player = this.find({ type, userId }) ?? this.#add(type, userId);
    // The player has not received the answer to the last sign-in, so this one counts as the same, and a new player is
    // still new.
    if (this.#unused.has(player)) player.firstSession++;
    this.#unused.add(player);
    player.session++;
    player.token = randomUUID();
    // The file must be written before the session is used, since a session number must never be used twice.
    this.saveSoon();
    this.saveNow();
    return player;
  }

  /** Called at the first request of a session. */
  noteUse(player: Player): void {
    this.#unused.delete(player);
  }

  saveSoon(): void {
    this.#pendingSave ??= setTimeout(() => this.saveNow(), SAVE_DELAY);
  }

  /** Writes pending changes. The file is replaced as a whole, so that a crash cannot damage it. */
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

  /**
   * The file with this player may have been lost, while the device still has the progress. The player therefore gets the
   * same id again, any copy of a device takes the place of the empty progress, even a damaged one, and the session
   * numbers begin with one that was not used before.
   */
  #add(type: string, userId: string): Player {
    const session = Date.now();
    const player: Player = {
      id: createHash('sha256')
        .update(JSON.stringify([type, userId]))
        .digest('hex')
        .slice(0, 32),
      type,
      userId,
      session,
      token: '',
      activity: null,
      install: null,
      ...newProgress(session),
      version: [0, 0],
    };
    this.#players.push(player);
    return player;
  }
}

function readPlayers(file: string): Player[] {
  const text = readFileSync(file, 'utf8');
  try {
    const players: unknown = JSON.parse(text);
    if (Array.isArray(players) && players.every(isPlayer)) return players;
  } catch {
    // The file is damaged, or has another format.
  }
  const aside = `${file}.damaged-${Date.now()}`;
  renameSync(file, aside);
  console.warn(
    `The players' file cannot be read, and is set aside: ${aside}. Devices bring their own copies.`,
  );
  return [];
}

function isPlayer(value: unknown): value is Player {
  if (!isRecord(value)) return false;
  const { id, token, type, userId, firstLoginAt, session, firstSession, version, items, modules } = value;
  return (
    [id, token, type, userId, firstLoginAt].every((text) => typeof text === 'string') &&
    [session, firstSession].every((count) => typeof count === 'number') &&
    Array.isArray(version) &&
    Array.isArray(items) &&
    isRecord(modules)
  );
}
