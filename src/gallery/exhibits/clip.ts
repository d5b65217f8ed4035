import { asset } from '#engine/assets/bundles';
import type { Clip } from '#engine/clip/Clip';
import { ClipPlayer } from '#engine/clip/ClipPlayer';
import { picture, tree } from '#engine/scenes/tree';
import { item } from '#game/kit/pieces/pictures';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';

/** A second clip. It changes another property than the first one, so that both can play at the same time. */
const float: Clip = {
  name: 'float',
  duration: 2.4,
  repeat: Infinity,
  tracks: [
    {
      prop: 'y',
      keys: [
        [0, 0, 'sineInOut'],
        [1.2, 40, 'sineInOut'],
        [2.4, 0],
      ],
    },
  ],
};

export const clip: Exhibit = {
  title: 'Clip',
  icon: 'resources/common/film',
  hint: 'Recorded changes of several nodes. Floating is a second clip that plays at the same time.',
  build() {
    const chest = tree(
      'chest',
      {},
      item('chest-1', 230, { name: 'closed' }),
      item('open-chest-1', 230, { name: 'open', active: false }),
    );
    const stage = tree(
      'stage',
      {},
      picture('resources/common/rays', { name: 'rays', y: 180, width: 620, height: 620, opacity: 0 }),
      chest,
      picture('merge/images/entities/ruby/ruby-5', { name: 'prize', scale: 0, width: 190, height: 190 }),
    );
    const player = stage.addComponent(ClipPlayer, { defaultClip: asset('gallery/open', 'clip') });
    player.add(float);
    const isFloating = () => player.state('float')?.playing;
    return tree(
      'clip',
      { y: -40 },
      stage,
      buttons(
        { y: -340 },
        {
          Open: () => {
            const floats = isFloating();
            player.play();
            if (floats) player.playAdditive('float');
          },
          Float: () => (isFloating() ? player.stop('float') : player.playAdditive('float')),
        },
      ),
    );
  },
};
