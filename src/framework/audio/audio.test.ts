import { afterEach, expect, test, vi } from 'vitest';
import { AssetError } from '#engine/assets/AssetError';
import { Bundle } from '#engine/assets/Bundle';
import { bundles } from '#engine/assets/bundles';
import { audio } from '#engine/audio/audio';
import type { AudioClip } from '#engine/audio/AudioClip';
import { AudioManager } from './AudioManager';
import { AudioManagerLoadTask } from './AudioManagerLoadTask';

afterEach(() => vi.restoreAllMocks());

const clip = (name: string) => ({ name }) as AudioClip;

test.each([
  ['music', 9, 10, 1],
  ['effect', 0, 10, 1],
  ['effect', 0.1, 10, 2],
  ['half', 4, 10, 1],
  ['half', 5, 10, 2],
  ['unlisted', 9, 10, 1],
])('%s that has played for %d of %d s sounds %d times', (key, time, duration, times) => {
  const manager = new AudioManager({
    music: { loop: true },
    effect: { mergable: 0 },
    half: { mergable: 0.5 },
  });
  manager.registerSource(key, clip(key));
  const play = vi.spyOn(audio, 'play').mockReturnValueOnce(1).mockReturnValueOnce(2);
  vi.spyOn(audio, 'isPlaying').mockImplementation((id) => id === 1);
  vi.spyOn(audio, 'currentTime').mockReturnValue(time);
  vi.spyOn(audio, 'duration').mockReturnValue(duration);
  expect([manager.play(key), manager.play(key, { volume: 0.5 })]).toEqual([1, times]);
  expect([manager.getInstanceId(key), manager.getInstanceId('other')]).toEqual([times, -1]);
  expect(play.mock.calls[0]).toEqual([clip(key), key === 'music' ? { loop: true } : {}]);
});

test('all sounds come in the first format that the device plays; one that fails costs no other', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const bundle = new Bundle({ name: 'audio', files: {}, open: (name) => bundles.open(name) });
  vi.spyOn(bundles, 'open').mockResolvedValue(bundle);
  vi.spyOn(bundle, 'load').mockImplementation(async (path: string) => {
    if (path.includes('mp3') || path.endsWith('lost')) throw new AssetError({ kind: 'failed', path });
    return clip(path);
  });
  const audioManager = new AudioManager();
  const register = vi.spyOn(audioManager, 'registerSource');
  const config = { bell: 'audio/common/bell', lost: 'audio/common/lost', last: 'audio/last' };
  const complete = vi.fn();
  const task = new AudioManagerLoadTask({ audioManager, config });
  task.on(AudioManagerLoadTask.EVENT_COMPLETE, complete);
  await task.load();
  expect(register.mock.calls).toEqual([
    ['bell', clip('common/ogg/bell')],
    ['last', clip('ogg/last')],
  ]);
  expect(String(complete.mock.calls[0]?.[0])).toContain('common/ogg/lost');
  expect(warn).toHaveBeenCalledOnce();
});
