import type { IGetter } from '#core/getters/IGetter';
import type { TournamentService } from './TournamentService';

export const Time = { Begin: 'beginTime', End: 'endTime' } as const;
export type Time = (typeof Time)[keyof typeof Time];

/** The begin or the end of the current tournament. */
export class TournamentTimeGetter implements IGetter<number> {
  constructor(
    private readonly service: Pick<TournamentService, 'getStatus'>,
    private readonly time: Time,
  ) {}

  get(): number {
    return this.service.getStatus()[this.time];
  }
}
