import { helpWindowLayout } from '#game/kit/notices/helpWindowLayout';
import { signs } from '#game/kit/pieces/signs';
import { greenButton } from '#game/kit/windows/buttons';
import { footer } from '#game/kit/windows/footer';
import { purpleHeader } from '#game/kit/windows/headers';
import type { WindowTable } from '#game/kit/windows/templates';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { leaderboardLayout } from './leaderboardLayout';

/** The windows of the tournament: its beginning, its ranking and its end. */
export const tournamentWindows = {
  TournamentQualification: {
    parent: 'Common',
    buttonClose: false,
    layouts: {
      header: purpleHeader.with({ title: 'meta.events.tournament.title', buttonClose: true }),
      content: helpWindowLayout.with({
        text: 'meta.events.tournament.qualification.text',
        image: signs.cup,
      }),
      footer: footer({ button: greenButton('play', WindowButtonEvent.Play) }),
    },
  },
  TournamentLeaderboard: {
    parent: 'Fullscreen',
    layouts: { content: leaderboardLayout.with({ goal: null }) },
  },
  TournamentComplete: {
    parent: 'Common',
    buttonClose: false,
    layouts: {
      header: purpleHeader.with({ title: 'meta.events.tournament.complete.title' }),
      content: helpWindowLayout.with({ text: 'meta.events.tournament.complete.text', image: signs.cup }),
      footer: footer({ button: greenButton('ok', WindowButtonEvent.Click) }),
    },
  },
} satisfies WindowTable;
