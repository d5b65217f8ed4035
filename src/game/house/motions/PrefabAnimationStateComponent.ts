import { Random } from '#core/random/Random';
import { frames } from '#engine/frames';
import type { Size, Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { destroySelf, seq, to, wait } from '#engine/runs/steps';
import { instantiate } from '#engine/scenes/prefabs';
import { PrefabAnimationViewComponent } from '../effects/PrefabAnimationViewComponent';
import { StateComponent } from '../states/StateComponent';

const chance = new Random();

/** Plays an effect over an object whenever its state changes, such as a hammer, dust or stars. */
export class PrefabAnimationStateComponent extends StateComponent {
  prefab = '';
  /** Seconds for which the effect is completely visible. */
  duration = 0.5;
  /** Seconds before the effect begins. By default, the delay grows with the index of the object. */
  delay: number | undefined = undefined;
  index = 0;
  /** The size of the area that the effect covers. */
  objectSize: Size = { width: 0, height: 0 };
  /** The place of the effect, relative to the object. */
  offset: Vec2 = { x: 0, y: 0 };
  flipX = false;
  /** Whether the effect is placed beside the object in the tree, because the object may disappear. */
  siblingMode = false;
  /** The share of the duration after which the change counts as finished. */
  resolveFactor = 0.3;

  override async enterState(animate = true): Promise<void> {
    if (animate) await this.#play();
  }

  override async exitState(animate = true): Promise<void> {
    if (animate) await this.#play();
  }

  async #play(): Promise<void> {
    if (!this.node.parent?.activeInHierarchy) return;
    const { duration, index, resolveFactor } = this;
    const delay = this.delay ?? 0.2 * Math.max(index - 1, 0) * chance.getFloat(1, 1.5);
    await frames.pause(delay);
    if (this.isValid) this.#show();
    await frames.pause(Math.max(duration * resolveFactor - delay, 0));
  }

  #show(): void {
    this.node.active = true;
    const effect = this.#create();
    if (!effect) return;
    this.#place(effect);
    if (this.flipX) effect.scaleX *= -1;
    effect.opacity = 0;
    effect.run(
      seq(
        to(0.2, { opacity: 255 }, easings.sineInOut),
        wait(this.duration),
        to(0.2, { opacity: 0 }, easings.sineInOut),
        destroySelf(),
      ),
    );
  }

  /** Returns `null` if the effect cannot be created: the object must change even without it. */
  #create(): Node | null {
    try {
      const effect = instantiate(this.prefab);
      effect.getComponent(PrefabAnimationViewComponent)?.init({ objectSize: this.objectSize });
      return effect;
    } catch (error) {
      console.warn(`No effect for ${this.node.name}: ${String(error)}`);
      return null;
    }
  }

  #place(effect: Node): void {
    const { node, offset, siblingMode } = this;
    const { parent } = node;
    if (!siblingMode || !parent) {
      effect.position = offset;
      node.addChild(effect);
      return;
    }
    // The scale of the object may be changing at this moment.
    const place = { x: offset.x / (node.scaleX || 1), y: offset.y / (node.scaleY || 1) };
    effect.position = node.placeIn(parent, place);
    effect.zIndex = node.zIndex;
    parent.addChild(effect);
  }
}
