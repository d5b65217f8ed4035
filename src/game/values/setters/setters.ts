import type { IGetter } from '#core/getters/IGetter';
import type { ISetter } from '#core/getters/ISetter';
import type { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import type { PlatformLauncher } from '#platform/launcher/PlatformLauncher';

export class NodeActiveSetter implements ISetter<boolean> {
  constructor(private readonly node: IGetter<Node>) {}

  set(value: boolean): void {
    this.node.get().active = value;
  }
}

export class SpriteSetter implements ISetter<Sprite['frame']> {
  constructor(private readonly sprite: IGetter<Sprite>) {}

  set(value: Sprite['frame']): void {
    this.sprite.get().frame = value;
  }
}

export interface ProgressSetterOptions {
  /** The progress bar of the loading screen. It must exist when the setter is created. */
  readonly progressComponentGetter: IGetter<{ setProgress(progress: number): void }>;
  readonly platformLauncher: PlatformLauncher;
}

/** Shows the progress of loading in the bar, and reports it to the platform. */
export class ProgressSetter implements ISetter<number> {
  readonly #bar: { setProgress(progress: number): void };
  readonly #launcher: PlatformLauncher;

  constructor({ progressComponentGetter, platformLauncher }: ProgressSetterOptions) {
    this.#bar = progressComponentGetter.get();
    this.#launcher = platformLauncher;
  }

  set(value: number): void {
    if (this.#launcher.hasLoadingProgress()) this.#bar.setProgress(value);
    else this.#launcher.setLoadingProgress(value);
  }
}
