import type { IGetter } from '#core/getters/IGetter';
import type { Node } from '#engine/nodes/Node';
import { ifInTime } from '#framework/ifInTime';
import { inBackground } from '#framework/inBackground';
import type { Presenter } from '#framework/presenters/Presenter';
import { AppearanceAnimationComponent } from '#game/kit/appearance/AppearanceAnimationComponent';
import type { PictureFactory } from '#game/kit/icons/PictureFactory';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Illustration: IllustrationPresenter;
  }
}

/** Whether a picture is shown above the scene or among the messages of a chat. */
export type IllustrationPlace = 'illustrationMode' | 'chatMode';

export interface IllustrationPresenterOptions {
  readonly pictures: Pick<PictureFactory, 'create'>;
  readonly load: (name: string) => Promise<object>;
  readonly places: Readonly<Record<IllustrationPlace, IGetter<Node | null>>>;
}

const isPlace = (option: string): option is IllustrationPlace =>
  option === 'illustrationMode' || option === 'chatMode';

const motions = (node: Node) => node.findComponents(AppearanceAnimationComponent);

/** Shows pictures of the story. */
export class IllustrationPresenter implements Presenter {
  #current: Node | null = null;

  constructor(private readonly options: IllustrationPresenterOptions) {}

  async init(): Promise<void> {}

  /** Loads a picture that the story will show later. */
  prepare(name: string): void {
    inBackground(this.options.load(name));
  }

  /**
   * Shows a picture. The options of the step contain its place. Resolves when the picture is visible, or with `false` if it
   * does not come in time: the story goes on without it.
   */
  async show(name: string, options: readonly string[]): Promise<boolean> {
    const { pictures, load, places } = this.options;
    const place = options
      .filter(isPlace)
      .map((key) => places[key].get())
      .find((node) => node !== null);
    if (!place || !(await ifInTime(load(name)))) return false;
    const picture = pictures.create(name);
    place.addChild(picture);
    await Promise.all(motions(picture).map((motion) => motion.show()));
    this.#current = picture;
    return true;
  }

  async hide(): Promise<void> {
    const picture = this.#current;
    this.#current = null;
    if (!picture?.isValid) return;
    await Promise.all(motions(picture).map((motion) => motion.hide()));
    picture.destroy();
  }
}
