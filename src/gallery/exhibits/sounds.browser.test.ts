import { expect, test, vi } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { AudioClip } from '#engine/audio/AudioClip';
import { Button } from '#engine/controls/Button';
import { scenes } from '#engine/scenes/scenes';
import { WAIT } from '#system/testing/wait';
import { time } from '#system/time';
import { sounds } from './sounds';

test('a damaged sound is missing on the page, but the others are there', async () => {
  await (await bundles.open('resources')).loadDir('common');
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(AudioClip, 'load').mockImplementation(async (name) => {
    if (name === 'order') throw new Error(`No sound: ${name}`);
    return Object.assign(Object.create(AudioClip.prototype) as AudioClip, { name });
  });
  // Failed downloads are repeated after a pause, so the clock has to move.
  const hurry = setInterval(() => time.setNow(time.now() + 1000), 50);
  const page = sounds.build();
  scenes.current.addChild(page);
  const players = () => page.findComponents(Button).length;
  await vi.waitUntil(() => players() > 0, WAIT);
  clearInterval(hurry);
  time.setNow(null);
  expect(warn).toHaveBeenCalledOnce();
  const { length } = bundles.get('audio')!.list('common/mp3', 'audio');
  expect([players(), length > 20]).toEqual([length, true]);
});
