export interface TournamentStatus {
  readonly active: boolean;
  /** Milliseconds since the epoch. */
  readonly beginTime: number;
  readonly endTime: number;
}

export interface Participant {
  readonly name: string;
  readonly score: number;
  /** 1 for the best, 0 before the first ranking. */
  readonly place: number;
}

/** Ranks the player among others. */
export interface TournamentService {
  /** Must be called first. */
  init(): Promise<void>;
  /** Ranks everybody by their present scores. */
  sync(): Promise<void>;
  /** Closes the tournament. */
  complete(): Promise<void>;
  getStatus(): TournamentStatus;
  /** Returns the player's own entry. */
  getParticipant(): Participant;
  /** The best first. */
  getLeaderboard(): readonly Participant[];
}
