import type { IGetter } from '#core/getters/IGetter';
import { now } from '#core/time/now';
import { random } from '#system/random';
import type { Participant, TournamentService, TournamentStatus } from './TournamentService';

export interface MockTournamentServiceOptions {
  /** Milliseconds. */
  readonly duration: number;
  readonly scoreGetter: IGetter<number>;
  /** Includes the player. */
  readonly participantCount?: number;
}

type Player = { -readonly [Field in keyof Participant]: Participant[Field] };

/** A tournament on the device, against opponents whose scores keep close to the player's. */
export class MockTournamentService implements TournamentService {
  readonly #options: MockTournamentServiceOptions;
  readonly #player: Player = { score: 0, place: 0, name: 'Current Player' };
  #participants: readonly Player[];
  #status: TournamentStatus | null = null;

  constructor(options: MockTournamentServiceOptions) {
    this.#options = options;
    const { participantCount = 20 } = options;
    const opponents = Array.from({ length: participantCount - 1 }, (_, index) => ({
      score: 0,
      place: 0,
      name: `Player #${index + 1}`,
    }));
    this.#participants = [...opponents, this.#player];
  }

  async init(): Promise<void> {
    this.#begin();
    this.#rank();
  }

  async sync(): Promise<void> {
    this.#rank();
  }

  /** The next one begins at once. */
  async complete(): Promise<void> {
    this.#begin();
  }

  getStatus(): TournamentStatus {
    if (!this.#status) throw new Error('The tournament has not begun');
    return this.#status;
  }

  getParticipant(): Participant {
    return this.#player;
  }

  getLeaderboard(): readonly Participant[] {
    return this.#participants;
  }

  #begin(): void {
    const beginTime = now();
    this.#status = { active: true, beginTime, endTime: beginTime + this.#options.duration };
  }

  #rank(): void {
    const score = this.#options.scoreGetter.get();
    for (const participant of this.#participants)
      participant.score =
        participant === this.#player
          ? score
          : Math.ceil(Math.max(participant.score, score + score * (random() - 0.9)));
    this.#participants = this.#participants.toSorted((a, b) => b.score - a.score);
    this.#participants.forEach((participant, index) => (participant.place = index + 1));
  }
}
