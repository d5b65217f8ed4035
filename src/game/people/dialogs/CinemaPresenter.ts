import type { Node } from '#engine/nodes/Node';
import { instantiate } from '#engine/scenes/prefabs';
import type { Presenter } from '#framework/presenters/Presenter';
import { UIController } from '#framework/ui/UIController';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    Cinema: CinemaPresenter;
  }
}

/** Shows black bars above and below the scene while a story is playing. */
export class CinemaPresenter implements Presenter {
  #bars: UIController | null = null;

  constructor(private readonly holder: Node) {}

  async init(): Promise<void> {
    const bars = instantiate('dialogs/cinema');
    this.holder.addChild(bars, 0);
    this.#bars = bars.need(UIController);
  }

  async show(duration?: number): Promise<void> {
    await this.#bars?.show(duration);
  }

  async hide(duration?: number): Promise<void> {
    await this.#bars?.hide(duration);
  }
}
