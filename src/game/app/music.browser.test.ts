import { expect, test } from 'vitest';
import { sounds } from '#content/audio/common/sounds';
import { ROOT } from '#engine/assets/download';
import { SAMPLE_RATE, synthesise } from '../../../scripts/sound/synthesise';

/** The two sides of the joint of a loop: its last tenth of a second, and its first. */
const joint = (samples: Float32Array) => ({
  end: samples.subarray(-SAMPLE_RATE / 10),
  beginning: samples.subarray(0, SAMPLE_RATE / 10),
});

const power = (samples: Float32Array) =>
  Math.sqrt(samples.reduce((sum, sample) => sum + sample ** 2, 0) / samples.length);

/**
 * Compression alone causes a difference of 0.1. It is above 1 if the samples are shifted by half a thousandth of a
 * second.
 */
const difference = (heard: Float32Array, written: Float32Array) =>
  power(heard.map((sample, i) => sample - written[i]!)) / power(written);

test('the music loops without a gap: after decoding, it begins and ends as it was written', async () => {
  const manifest = (await (await fetch(`${ROOT}manifest.json`)).json()) as {
    audio: Record<string, { audio: string }>;
  };
  const written = synthesise(sounds['main']!);
  const device = new OfflineAudioContext(1, 1, SAMPLE_RATE);
  for (const format of ['mp3', 'ogg']) {
    const response = await fetch(ROOT + manifest.audio[`common/${format}/main`]!.audio);
    const heard = (await device.decodeAudioData(await response.arrayBuffer())).getChannelData(0);
    expect(heard, format).toHaveLength(written.length);
    const [is, shouldBe] = [joint(heard), joint(written)];
    expect(difference(is.end, shouldBe.end), format).toBeLessThan(0.2);
    expect(difference(is.beginning, shouldBe.beginning), format).toBeLessThan(0.2);
  }
});
