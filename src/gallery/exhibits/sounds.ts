import { bundles } from '#engine/assets/bundles';
import { audio } from '#engine/audio/audio';
import type { AudioClip } from '#engine/audio/AudioClip';
import { Button } from '#engine/controls/Button';
import { ScrollView } from '#engine/controls/ScrollView';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { by, forever } from '#engine/runs/steps';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { text } from '#game/kit/pieces/texts';
import type { Exhibit } from '../Exhibit';

const [COLUMNS, WIDTH, HEIGHT] = [2, 312, 84];

/** Loads the sounds in a format that this browser can play. Sounds that cannot be loaded are left out. */
async function load(): Promise<AudioClip[]> {
  const folder = `common/${new Audio().canPlayType('audio/mpeg') ? 'mp3' : 'ogg'}`;
  const bundle = await bundles.open('audio');
  await bundle.loadDir(folder).catch((error: unknown) => console.warn(error));
  return bundle.list(folder, 'audio');
}

/** A button that starts and stops a sound, with a line that shows its progress. */
function player(clip: AudioClip): Node {
  const isMusic = clip.name === 'main';
  let id = -1;
  const bar = picture('resources/common/bar-gold', { x: -WIDTH / 2 + 24, y: -22, anchorX: 0, height: 10 });
  const node = picture(
    `resources/common/card-${isMusic ? 'green' : 'cream'}`,
    { width: WIDTH, height: HEIGHT },
    text(clip.name, { size: 24, y: 8 }),
    bar,
    has(Button),
  );
  const meter = node.addComponent(ProgressBar, { bar, totalLength: WIDTH - 48, progress: 0 });
  meter.schedule(() => (meter.progress = audio.currentTime(id) / (audio.duration(id) || 1)), 0);
  node.on('click', () => {
    const wasPlaying = audio.isPlaying(id);
    audio.stop(id);
    if (!wasPlaying) id = audio.play(clip, { loop: isMusic });
  });
  // The sound stops when the player leaves the page.
  node.on('active-changed', () => !node.activeInHierarchy && audio.stop(id));
  return node;
}

export const sounds: Exhibit = {
  title: 'Sounds',
  icon: 'resources/common/sound',
  hint: 'Tap to play, tap again to stop. The green one is the music, which goes on and on.',
  build() {
    const list = tree(
      'list',
      { width: COLUMNS * (WIDTH + 12) },
      has(Layout, { type: 'grid', resizeMode: 'container', spacingX: 12, spacingY: 8 }),
    );
    const spinner = picture('resources/common/spinner');
    spinner.run(forever(by(1, { angle: -360 })));
    const view = tree(
      'view',
      { width: list.width },
      list,
      spinner,
      has(ScrollView, { content: list }),
      aligned({ top: 130, bottom: 136 }),
    );
    view.once('active-changed', async () => {
      for (const clip of await load()) list.addChild(player(clip));
      spinner.destroy();
    });
    return view;
  },
};
