import type { TournamentState } from '#framework/tournament/tournamentStates';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { UserSettings } from '#framework/user/UserSettings';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { userNameOf } from '#game/settings/userNameOf';
import type { LeaderboardContent } from './leaderboardLayout';

type Needed = { readonly content: DrawnLayout<LeaderboardContent, 'goal'> };

export interface ShowTournamentLeaderboardOptions extends WindowActionOptions<Needed> {
  readonly tournamentState: Pick<TournamentState, 'getLeaderboard' | 'getParticipant'>;
  readonly settings: Pick<UserSettings, 'get'>;
}

/** Shows the players of the tournament with their cups. The tournament has no prizes yet, so the window shows none. */
export class ShowTournamentLeaderboardWindowAction extends WindowAction<
  Needed,
  ShowTournamentLeaderboardOptions
> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { tournamentState, settings } = this.options;
    const player = tournamentState.getParticipant();
    const ownName = userNameOf(settings) || { key: 'meta.events.tournament.you' as const };
    window.getLayout('content').setContent({
      racers: tournamentState.getLeaderboard().map((racer) => ({
        place: racer.place,
        score: racer.score,
        name: racer === player ? ownName : racer.name,
        isPlayer: racer === player,
        rewards: [],
      })),
    });
  }
}
