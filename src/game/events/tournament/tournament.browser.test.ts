import { beforeAll, expect, test, vi } from 'vitest';
import type { Services } from '#core/di/Services';
import { now } from '#core/time/now';
import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import { Label } from '#engine/drawing/Label';
import { scenes } from '#engine/scenes/scenes';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { HeaderWindowLayoutComponent } from '#framework/ui/windows/HeaderWindowLayoutComponent';
import { signs } from '#game/kit/pieces/signs';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { time } from '#system/time';
import type { LeaderboardContent } from './leaderboardLayout';
import { OwnPlaceComponent } from './OwnPlaceComponent';
import { PrizeHintComponent } from './PrizeHintComponent';

let game: Services;

beforeAll(async () => {
  time.setNow(Date.UTC(2026, 0, 5, 12));
  const tasks = { base: { day: 2, isStarted: true, ids: [] }, delivery: { id: 1, isStarted: true } };
  game = (await openGame(storeWith({}, { tasks }))).services;
  await passTime(2);
});

const current = () => game.WindowManager.getCurrentWindow();
/** Waits until the window can be used. Others may open first, such as that of the daily reward. */
const opened = (key: string) =>
  playUntil(() => {
    const window = current();
    if (!window?.isShowed) return null;
    if (window.key === key) return window;
    return void game.WindowManager.close(window);
  });
/** Presses the button of a notice. */
const answer = () => {
  current()!.getLayout('footer')!.node.need(Button).node.emit('click');
};

test('a tournament leads to the board, shows the ranking, and reports its end only once', async () => {
  const { ActionManager: actions, MetaGameManager } = game;
  const { tournament } = MetaGameManager.modules;
  vi.spyOn(tournament, 'isAvailable').mockReturnValue(true);
  await during(tournament.changeState('qualification'));

  void actions.run('DoShowTournamentWindow');
  const invitation = await opened('TournamentQualification');
  const close = invitation.node.need(HeaderWindowLayoutComponent).buttonClose!;
  expect(close.activeInHierarchy).toBe(true);
  close.need(Button).clicks.forEach((click) => click());
  await during(invitation.gone);
  expect(scenes.current.name).toBe('Main');

  void actions.run('DoShowTournamentWindow');
  await opened('TournamentQualification');
  answer();
  await playUntil(() => scenes.current.name === 'Merge');
  await passTime(3);
  const widget = currentPresenter('TournamentWidget')!.getWidget()!;
  expect(game.FlyingRewards.goalOf({ type: 'resources', name: 'cup' })).toBe(widget);

  await during(tournament.changeState('tournament'));
  void actions.run('DoShowTournamentWindow');
  const { node } = await opened('TournamentLeaderboard');
  expect(node.findComponents(Label).map(({ string }) => string)).toContain('You');
  await during(game.WindowManager.closeCurrentWindow());

  time.setNow(now() + 3_600_000);
  await playUntil(() => scenes.current.name === 'Main');
  await opened('TournamentComplete');
  answer();
  await playUntil(() => tournament.getCurrentStateKey() === 'prepare');
  await passTime(3);
  expect(current()?.key).not.toBe('TournamentComplete');
});

test('the row of the player stays visible, and a touch or scrolling closes a hint', async () => {
  while (current()) await during(game.WindowManager.closeCurrentWindow());
  void game.ActionManager.run('ShowTournamentLeaderboardWindow');
  const { node } = await opened('TournamentLeaderboard');
  const racers = Array.from({ length: 20 }, (_, i) => ({
    place: i + 1,
    name: '',
    score: 0,
    isPlayer: i === 14,
    rewards: [{ picture: signs.crystal }],
  }));
  const layout = current()!.getLayout('content') as unknown as DrawnLayout<LeaderboardContent, 'goal'>;
  layout.setContent({ racers });
  await passTime(0.2);
  const own = node.findComponents(OwnPlaceComponent)[0]!;
  const hint = node.findComponents(PrizeHintComponent)[0]!;
  const list = node.findComponents(ScrollView)[0]!;
  const infos = node.findComponents(Button).filter((button) => button.node.name === 'info');
  const seen = () => [own.copy.parent!.opacity, own.row.opacity, hint.node.children.length];
  const acts: (() => unknown)[] = [
    () => {},
    () => infos[1]!.clicks[0]!(),
    () => infos[1]!.clicks[0]!(),
    () => infos[3]!.clicks[0]!(),
    () => list.scrollToPart({ x: 0, y: 0 }),
    () => list.scrollToPart({ x: 0, y: 1 }),
  ];
  const result: unknown[] = [];
  for (const act of acts) {
    act();
    await passTime(0.3);
    result.push(seen());
  }
  expect([infos.length, result]).toEqual([
    4,
    [
      [255, 0, 0],
      [255, 0, 1],
      [255, 0, 0],
      [255, 0, 1],
      [0, 255, 0],
      [255, 0, 0],
    ],
  ]);
});
