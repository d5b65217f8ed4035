import { Howler } from 'howler';
import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { system } from '#system/system';
import { WAIT } from '#system/testing/wait';
import { audio } from './audio';
import { AudioClip } from './AudioClip';

const started: number[] = [];
const play = (...args: Parameters<typeof audio.play>) => {
  const id = audio.play(...args);
  started.push(id);
  return id;
};
afterEach(() => started.splice(0).forEach((id) => audio.stop(id)));

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A silent sound as a file. */
function silence(seconds: number): Blob {
  const rate = 8000;
  const data = new DataView(new ArrayBuffer(44 + seconds * rate));
  const text = (at: number, value: string) =>
    [...value].forEach((c, i) => data.setUint8(at + i, c.charCodeAt(0)));
  text(0, 'RIFF');
  data.setUint32(4, 36 + seconds * rate, true);
  text(8, 'WAVEfmt ');
  data.setUint32(16, 16, true);
  data.setUint16(20, 1, true);
  data.setUint16(22, 1, true);
  data.setUint32(24, rate, true);
  data.setUint32(28, rate, true);
  data.setUint16(32, 1, true);
  data.setUint16(34, 8, true);
  text(36, 'data');
  data.setUint32(40, seconds * rate, true);
  for (let at = 44; at < data.byteLength; at++) data.setUint8(at, 128);
  return new Blob([data]);
}

const short = await AudioClip.load('short', silence(0.2), 'wav');

// Must be the first test of this file, as the others run after a gesture.
test('before any gesture a sound counts as playing and stands at its start; the gesture sets it off', async () => {
  const finished = vi.fn();
  const id = play(short);
  const stopped = play(short);
  audio.onFinish(id, finished);
  audio.stop(stopped);
  expect(id).toBeGreaterThanOrEqual(0);
  await pause(300);
  expect([audio.isPlaying(id), audio.currentTime(id), audio.duration(id)]).toEqual([true, 0, 0.2]);
  expect(finished).not.toHaveBeenCalled();

  await userEvent.click(document.body);
  await vi.waitFor(() => expect(finished).toHaveBeenCalledOnce(), WAIT);
  expect(audio.isPlaying(id)).toBe(false);
});

test('only a natural end is told: not that of a stopped sound, nor the passes of a looping one', async () => {
  const told: string[] = [];
  const [once, loop, stopped] = [play(short), play(short, { loop: true }), play(short)];
  audio.onFinish(once, () => told.push('replaced'));
  audio.onFinish(once, () => told.push('once'));
  audio.onFinish(loop, () => told.push('loop'));
  audio.onFinish(stopped, () => told.push('stopped'));
  audio.stop(stopped);
  await vi.waitFor(() => expect(told).toContain('once'), WAIT);
  await pause(300);
  expect(told).toEqual(['once']);
  expect([once, loop, stopped].map((id) => audio.isPlaying(id))).toEqual([false, true, false]);
});

test('a hidden page is silent, and its sounds go on where they were', async () => {
  const finished = vi.fn();
  // It must not end before the page is hidden, even on a busy machine.
  const id = play(await AudioClip.load('long', silence(2), 'wav'));
  audio.onFinish(id, finished);
  await pause(50);
  system.emit('hide');
  const late = play(short);
  const time = audio.currentTime(id);
  await pause(300);
  expect([audio.currentTime(id), audio.currentTime(late)]).toEqual([time, 0]);
  expect(finished).not.toHaveBeenCalled();
  system.emit('show');
  await vi.waitFor(() => expect(finished).toHaveBeenCalledOnce(), WAIT);
  expect(audio.isPlaying(late)).toBe(false);
});

test('a sound that the phone has taken away comes back when the page is shown, or with the next touch', async () => {
  const id = play(await AudioClip.load('music', silence(1), 'wav'), { loop: true });
  const goesOn = async () => {
    const time = audio.currentTime(id);
    await vi.waitFor(() => expect(audio.currentTime(id)).not.toBe(time), WAIT);
  };
  await goesOn();
  system.emit('hide');
  await Howler.ctx.suspend();
  system.emit('show');
  await goesOn();
  await Howler.ctx.suspend();
  await userEvent.click(document.body);
  await goesOn();
});

test('short sounds of the time without sound are not made up for afterwards', async () => {
  // Long enough that it would still be playing, even on a busy machine.
  const clip = await AudioClip.load('long', silence(60), 'wav');
  const music = play(clip, { loop: true });
  Object.defineProperty(Howler.ctx, 'state', { value: 'interrupted', configurable: true });
  const late = play(clip);
  Reflect.deleteProperty(Howler.ctx, 'state');
  await userEvent.click(document.body);
  await Howler.ctx.resume();
  expect([audio.isPlaying(music), audio.isPlaying(late)]).toEqual([true, false]);
});

test('what cannot be played answers -1, and such ids do no harm', async () => {
  expect(audio.play(null)).toBe(-1);
  for (const id of [-1, 1e6]) {
    audio.stop(id);
    audio.onFinish(id, () => {});
    expect([audio.isPlaying(id), audio.currentTime(id), audio.duration(id)]).toEqual([false, 0, 0]);
  }
  await expect(AudioClip.load('broken', new Blob(['AAAA']), 'wav')).rejects.toThrow('broken');
});
