import { asset } from '#engine/assets/bundles';
import { seq, set, to } from '#engine/runs/steps';
import { picture, tree } from '#engine/scenes/tree';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { buttons } from '../buttons';
import type { Exhibit } from '../Exhibit';

export const skeleton: Exhibit = {
  title: 'Skeleton',
  icon: 'resources/common/technician',
  hint: 'Pictures on bones. Waving and jumping play over whatever the legs do.',
  build() {
    const data = asset('gallery/robot', 'skeleton');
    const robot = tree('robot', { y: -180, scale: 1.5 });
    const figure = robot.addComponent(Skeleton, { defaultAnimation: 'idle', data });
    const ground = picture('resources/common/glow', { y: -176, width: 420, height: 90, opacity: 120 });

    const legs = (name: string) => () => {
      const entry = figure.setAnimation(0, name, true);
      // The ground moves with each step.
      entry?.on('event', () => ground.run(seq(set({ scale: 1.15 }), to(0.3, { scale: 1 }))));
    };
    /** Plays an animation once on the second track, and then clears the track. */
    const once = (name: string) => () => {
      const entry = figure.setAnimation(1, name);
      void entry?.done.then(() => figure.current(1) === entry && figure.clearTrack(1));
    };
    let hasHat = false;
    return tree(
      'skeleton',
      {},
      ground,
      robot,
      buttons({ y: -320, face: 'blue' }, { Stand: legs('idle'), Walk: legs('walk') }),
      buttons(
        { y: -420 },
        {
          Wave: once('wave'),
          Jump: once('jump'),
          Hat: () => {
            hasHat = !hasHat;
            figure.setSkin(hasHat ? 'party' : 'default');
          },
        },
      ),
    );
  },
};
