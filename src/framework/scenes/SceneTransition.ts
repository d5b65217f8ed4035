import type { AbstractFactory } from '#core/di/AbstractFactory';
import { ScreenCover } from '#engine/drawing/ScreenCover';
import type { Node } from '#engine/nodes/Node';
import { instantiate, type Prefab } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { inBackground } from '../inBackground';
import { SceneTransitionComponent } from './SceneTransitionComponent';

export interface SceneTransitionOptions {
  /** The root of the prefab has the transition component. If this is a path, its bundle must be open. */
  readonly prefab: Prefab | string;
  /** Whether the new scene runs while the transition is still disappearing. */
  readonly raceEnd?: boolean;
}

declare module '#core/di/Services' {
  interface Services {
    SceneTransitionFactory: AbstractFactory<SceneTransition>;
  }
}

/** Covers the screen for one change of scenes. */
export class SceneTransition {
  readonly #node: Node;
  readonly #component: SceneTransitionComponent;
  readonly #raceEnd: boolean;

  constructor({ prefab, raceEnd = false }: SceneTransitionOptions) {
    this.#node = instantiate(prefab);
    const component = this.#node.getComponent(SceneTransitionComponent);
    if (!component) throw new Error(`Prefab without a transition component: ${this.#node.name}`);
    this.#component = component;
    if (!this.#node.getComponent(ScreenCover)) this.#node.addComponent(ScreenCover);
    this.#raceEnd = raceEnd;
  }

  showProgress(share: number): void {
    this.#component.showProgress(share);
  }

  /** Does nothing, like `hideHint`: the component shows its hint by itself. */
  async showHint(): Promise<void> {}

  async hideHint(): Promise<void> {}

  begin(): Promise<void> {
    scenes.keep(this.#node);
    return this.#component.show();
  }

  async end(): Promise<void> {
    const leaving = this.#component.hide().finally(() => this.#node.destroy());
    if (this.#raceEnd) inBackground(leaving);
    else await leaving;
  }
}
