import { expect, test, vi } from 'vitest';
import { Random } from '#core/random/Random';
import { EpisodesMetaModule } from './EpisodesMetaModule';
import { LevelsMetaModule } from './LevelsMetaModule';
import { MusicMetaModule } from './MusicMetaModule';
import { ProgressMetaModule } from './ProgressMetaModule';

test('music plays on within its list, and comes back to the track that was interrupted', async () => {
  const settings = { music: true };
  const played: string[] = [];
  let finish = () => {};
  const stop = vi.fn();
  const music = new MusicMetaModule({
    audioManager: {
      play: (track) => played.push(track),
      stop,
      setFinishListener: (_, callback) => void (finish = () => void callback()),
    },
    random: new Random('same'),
    playlists: { map: ['a', 'b', 'c'], board: ['d'], silent: [] },
    userSettings: { get: () => settings.music },
  });
  await music.init();
  music.play('map');
  music.play('map');
  for (let i = 0; i < 3; i++) finish();
  const [first, second, third] = played;
  expect(new Set(played)).toEqual(new Set(['a', 'b', 'c']));
  expect(played.splice(0)).toEqual([first, second, third, first]);

  finish();
  music.play('board');
  music.play('map');
  expect(played.splice(0)).toEqual([second, 'd', second]);
  expect(stop.mock.calls).toEqual([[1], [2]]);

  settings.music = false;
  music.stop();
  music.play('board');
  expect(played).toEqual([]);
  settings.music = true;
  music.resume();
  expect(played).toEqual(['d']);

  const end = music.silence();
  music.play('map');
  expect(played.splice(0)).toEqual(['d']);
  end();
  expect(played).toEqual([second]);
});

test('progress starts at 1, never falls below, and is saved at once by its own service', async () => {
  const save = vi.fn(async () => {});
  const progress = new ProgressMetaModule({ service: { save } });
  expect(await progress.init()).toEqual({ value: 1 });
  expect(progress.isBegin()).toBe(true);
  progress.resetChange();
  await progress.init({ value: 7 });
  await progress.setValue(7);
  expect([progress.hasChange, save.mock.calls]).toEqual([false, []]);
  await progress.reset();
  expect([progress.value, progress.isBegin(), save.mock.calls]).toEqual([1, true, [[{ value: 1 }]]]);
});

test.each([
  [10, { episode: 1, relative: 10, isNew: false, available: [1, 10] }],
  [11, { episode: 2, relative: 1, isNew: true, available: [2, 1] }],
  [35, { episode: 4, relative: 5, isNew: false, available: [3, 10] }],
])('level %i of episodes of ten, of which three are open', async (level, expected) => {
  const progress = new ProgressMetaModule();
  const episodes = new EpisodesMetaModule({
    levelCountPerEpisode: 10,
    availableEpisodeCount: 3,
    progressMetaModuleResolver: { get: () => progress },
  });
  await episodes.init();
  await progress.setValue(level);
  expect({
    episode: episodes.getCurrentEpisode(),
    relative: episodes.getRelativeLevel(level),
    isNew: episodes.hasNewEpisode(true),
    available: [episodes.getCurrentAvailableEpisode(), episodes.getCurrentAvailableRelativeLevel()],
  }).toEqual(expected);
  expect([episodes.getAbsoluteLevelRangeByEpisode(2), episodes.hasNewEpisode()]).toEqual([[11, 20], false]);
});

test('levels are added to those that are known', () => {
  const levels = new LevelsMetaModule<{ hard: boolean }>();
  levels.setData({ 1: { hard: true } });
  levels.setData({ 2: { hard: false } });
  expect([1, 2, 'constructor'].map((key) => levels.getLevel(key))).toEqual([
    { hard: true },
    { hard: false },
    null,
  ]);
});
