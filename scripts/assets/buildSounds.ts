import { mkdir, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { createMp3Encoder, createOggEncoder } from 'wasm-media-encoders';
import type { Sounds } from '../../content/art/Sound';
import type { Files } from './Files';
import { SAMPLE_RATE, synthesise } from './synthesise';

type Encoder = Awaited<ReturnType<typeof createMp3Encoder>> | Awaited<ReturnType<typeof createOggEncoder>>;

function encode(encoder: Encoder, samples: Float32Array): Buffer {
  // The encoder reuses its memory: every piece is copied before the next call.
  return Buffer.concat([Buffer.from(encoder.encode([samples])), Buffer.from(encoder.finalize())]);
}

/** Writes each sound of a folder as `mp3/<name>` and `ogg/<name>`. */
export async function buildSounds(sounds: Sounds, folder: string, out: string): Promise<Files> {
  const mp3 = await createMp3Encoder();
  const ogg = await createOggEncoder();
  const files: Files = {};
  await mkdir(path.join(out, folder, 'mp3'), { recursive: true });
  await mkdir(path.join(out, folder, 'ogg'), { recursive: true });

  for (const [name, sound] of Object.entries(sounds)) {
    const samples = synthesise(sound);
    mp3.configure({ sampleRate: SAMPLE_RATE, channels: 1, vbrQuality: 6 });
    ogg.configure({ sampleRate: SAMPLE_RATE, channels: 1, vbrQuality: 1 });
    for (const [format, encoder] of [
      ['mp3', mp3],
      ['ogg', ogg],
    ] as const) {
      const file = path.posix.join(folder, format, name);
      await writeFile(path.join(out, `${file}.${format}`), encode(encoder, samples));
      files[file] = { audio: `${file}.${format}` };
    }
  }
  return files;
}
