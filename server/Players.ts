import { createHash, randomUUID } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Item } from './items';
import { isRecord, type JsonRecord } from './json';
import type { Version } from './version';

/** Changes come in bursts; one write serves them all. */
const SAVE_DELAY = 200;

/** All that a reset begins anew. */
interface Progress {
  readonly firstLoginAt: string;
  /** The session in which it began. */
  firstSession: number;
  /** Of the items, settings and modules together. */
  version: Version;
  items: readonly Item[];
  settings: JsonRecord | null;
  modules: JsonRecord;
}

export interface Player extends Progress {
  /** Begins the player's keys on the device, where a point ends it. */
  readonly id: string;
  /** The kind of sign-in, and who has signed in. */
  readonly type: string;
  readonly userId: string;
  /** How often they have signed in. */
  session: number;
  /** Of that session: whoever still plays in an earlier one has been replaced. */
  token: string;
  activity: JsonRecord | null;
  install: JsonRecord | null;
}

/** Later than everything that a device can have up to and including this session. */
export const newProgress = (session: number): Progress => ({
  firstLoginAt: new Date().toISOString(),
  firstSession: session + 1,
  version: [session + 1, 0],
  items: [],
  settings: null,
  modules: {},
});

/** Everybody who has ever signed in, kept in one file; without a file, in memory alone. */
export class Players {
  readonly #file: string | undefined;
  readonly #players: Player[];
  #pendingSave: NodeJS.Timeout | undefined;
  /** Who has not changed anything in the latest session: the first answers may have been lost. */
  readonly #unused = new WeakSet<Player>();

  constructor(file?: string) {
    this.#file = file;
    this.#players = file && existsSync(file) ? readPlayers(file) : [];
  }

  find(fields: Partial<Pick<Player, 'id' | 'token' | 'type' | 'userId'>>): Player | null {
    const entries = Object.entries(fields) as [keyof typeof fields, string][];
    return this.#players.find((player) => entries.every(([field, value]) => player[field] === value)) ?? null;
  }

  /** Opens a session, and closes the one before. */
  signIn(type: string, userId: string): Player {
    const player = this.find({ type, userId }) ?? this.#add(type, userId);
    // The repeated sign-in is the same one for the player, who may be new.
    if (this.#unused.has(player)) player.firstSession++;
    this.#unused.add(player);
    player.session++;
    player.token = randomUUID();
    // Sessions are told apart by their number, so none may be given out twice.
    this.saveSoon();
    this.saveNow();
    return player;
  }

  /** The session counts from now on. */
  noteUse(player: Player): void {
    this.#unused.delete(player);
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

  /**
   * The file that knew the player may be lost, while the device still has everything. So the id is the same again, any
   * whole copy counts as later than nothing, and the sessions go on from a number that was not given out before.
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
      version: [0, 1],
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
    // Damaged, like a file of another form.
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
