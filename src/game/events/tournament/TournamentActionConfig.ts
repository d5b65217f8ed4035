import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { when } from '#game/actions/ConditionConfig';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import { ShowTournamentLeaderboardWindowAction } from './ShowTournamentLeaderboardWindowAction';

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    DoShowTournamentWindow: null;
    ShowTournamentQualificationWindow: null;
    ShowTournamentLeaderboardWindow: null;
    /** Tells the player, only once, that a tournament has ended. */
    CheckTournamentResult: null;
    ShowTournamentCompleteWindow: null;
    CompleteTournament: null;
  }
}

const windowManager = DI.cfg('WindowManager');

/** The actions of the tournament, from its first order to its end. */
export const TournamentActionConfig = {
  DoShowTournamentWindow: when(
    'TournamentQualificationCondition',
    'ShowTournamentQualificationWindow',
    'ShowTournamentLeaderboardWindow',
  ),
  ShowTournamentQualificationWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'TournamentQualification',
    caller: answers(ShowHelpWindowAction, { button: 'TryLoadMergeScene' }),
  }),
  ShowTournamentLeaderboardWindow: DI.instance(ShowTournamentLeaderboardWindowAction, {
    windowManager,
    window: 'TournamentLeaderboard',
    tournamentState: fresh(({ MetaGameManager }: Services) =>
      MetaGameManager.modules.tournament.getState('tournament'),
    ),
    settings: fresh(({ UserManager }: Services) => UserManager.getCurrentUser().settings),
  }),
  CheckTournamentResult: when('TournamentResultCondition', 'ShowTournamentCompleteWindow'),
  ShowTournamentCompleteWindow: DI.instance(ShowHelpWindowAction, {
    windowManager,
    window: 'TournamentComplete',
    caller: answers(ShowHelpWindowAction, { button: 'CompleteTournament' }),
  }),
  /** After this, the next tournament can begin. */
  CompleteTournament: ({ MetaGameManager }) => MetaGameManager.modules.tournament.changeState('complete'),
} satisfies Partial<ActionTable>;
