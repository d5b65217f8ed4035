import { ValueGetter } from '#core/getters/ValueGetter';
import { bundles } from '#engine/assets/bundles';
import { scenes } from '#engine/scenes/scenes';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { SpriteFrameBuilder } from '#game/kit/icons/IconManager';
import { PictureFactory } from '#game/kit/icons/PictureFactory';
import { KeyTargetComponentNodeGetter } from '#game/values/getters/NodeGetters';
import { CinemaPresenter } from './CinemaPresenter';
import { IllustrationPresenter } from './IllustrationPresenter';

/** The pictures are loaded one by one, when the story needs them. */
const PICTURES = { bundle: 'illustrations', basePath: 'pictures' };

/** The presenters for parts of the story that are shown above a scene with the node "scenario". */
export function storyPresenters(): PresenterTable {
  const scenario = scenes.current.child('Canvas/scenario');
  return {
    Illustration: new IllustrationPresenter({
      pictures: new PictureFactory({
        prefab: 'illustrations/picture',
        spriteFrameBuilder: new SpriteFrameBuilder(PICTURES),
      }),
      load: async (name) =>
        (await bundles.open(PICTURES.bundle)).load(`${PICTURES.basePath}/${name}`, 'texture'),
      places: {
        illustrationMode: new ValueGetter(scenario.child('illustration')),
        chatMode: new KeyTargetComponentNodeGetter(new ValueGetter(scenario), 'chatLayout'),
      },
    }),
    Cinema: new CinemaPresenter(scenario.child('cinema')),
  };
}
