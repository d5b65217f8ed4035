import type { EventSource } from '#core/events/EventSource';
import { inBackground } from '../inBackground';
import { State, type StateOptions } from '../meta-game/states/State';
import type { Participant, TournamentService, TournamentStatus } from './TournamentService';

export interface TournamentStateOptions<Key extends string> extends StateOptions<Key> {
  readonly service: TournamentService;
  /** Updates the ranking. */
  readonly updateEvent?: EventSource;
}

/** The state in which the tournament runs. */
export class TournamentState<const Key extends string = never> extends State<NoInfer<Key>> {
  readonly #service: TournamentService;
  readonly #updateEvent: EventSource | null;

  constructor({ service, updateEvent, ...options }: TournamentStateOptions<Key>) {
    super(options);
    this.#service = service;
    this.#updateEvent = updateEvent ?? null;
  }

  override async init(): Promise<void> {
    await this.#service.init();
  }

  override async onEnter(): Promise<void> {
    await this.#service.sync();
    this.#updateEvent?.on(this.#sync, this);
  }

  override async onExit(): Promise<void> {
    this.#updateEvent?.off(this.#sync, this);
  }

  getStatus(): TournamentStatus {
    return this.#service.getStatus();
  }

  getParticipant(): Participant {
    return this.#service.getParticipant();
  }

  getLeaderboard(): readonly Participant[] {
    return this.#service.getLeaderboard();
  }

  #sync(): void {
    inBackground(this.#service.sync());
  }
}

export interface CompleteTournamentStateOptions<Key extends string> extends StateOptions<Key> {
  readonly service: TournamentService;
  readonly nextState: Key;
}

/** Closes the tournament, and changes to the next state. */
export class CompleteTournamentState<const Key extends string = never> extends State<NoInfer<Key>> {
  readonly #options: CompleteTournamentStateOptions<Key>;

  constructor(options: CompleteTournamentStateOptions<Key>) {
    super(options);
    this.#options = options;
  }

  override async onEnter(): Promise<void> {
    const { service, nextState } = this.#options;
    await service.complete();
    this.context.changeState(nextState);
  }
}
