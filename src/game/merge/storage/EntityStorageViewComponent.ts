import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { Sprite } from '#engine/drawing/Sprite';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { par, seq, set, to } from '#engine/runs/steps';
import { has, tree } from '#engine/scenes/tree';
import type { Amount } from '#framework/ui/user-items/CountableUserItemComponent';
import { pictureButton } from '#game/kit/pieces/buttons';
import { itemPath } from '#game/kit/pieces/itemPath';
import { badge } from '#game/kit/pieces/marks';
import { fitPicture } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import type { ItemCounter } from '#game/player/counters/UIManagerComponent';
import { EntityPoolMetaModule, type PoolEntry } from '../modules/EntityPoolMetaModule';

const ITEM = 70;
const SECONDS = 0.3;
const TOGGLE = 'toggle';

/**
 * Shows the next item of the storage, and the number of its items. Items that are still flying to the button are not
 * counted. The button is hidden while the storage is empty.
 */
export class EntityStorageViewComponent extends Component implements ItemCounter {
  #pool: EntityPoolMetaModule | null = null;
  /** The items that are still flying to the button. The player can take them out before they arrive. */
  #coming: readonly PoolEntry[] = [];

  /** The node from which items fly onto the board. */
  get entitySprite(): Node {
    return this.#button.child('item');
  }

  get #button(): Node {
    return this.node.child('storage-button');
  }

  init(pool: EntityPoolMetaModule, takeOut: Click): void {
    this.#pool = pool;
    this.#button.need(Button).clicks = [takeOut];
    pool.events.on(EntityPoolMetaModule.EVENT_ADD_ENTITY, () => this.updateState(), this);
    void this.updateState(false);
  }

  override onDestroy(): void {
    this.#pool?.events.remove(null, null, this);
  }

  hold({ amount }: Amount): Promise<void> {
    const stored = this.#pool?.serialize() ?? [];
    const latest = stored.filter((entry) => !this.#coming.includes(entry)).slice(-amount);
    this.#coming = [...this.#coming, ...latest];
    return this.updateState();
  }

  add({ amount }: Amount): Promise<void> {
    this.#coming = this.#coming.slice(amount);
    return this.updateState();
  }

  sync(): Promise<void> {
    this.#coming = [];
    return this.updateState();
  }

  /** Resolves when the button has appeared or disappeared. */
  async updateState(animate = true): Promise<void> {
    const entities = (this.#pool?.getEntities() ?? []).filter((entry) => !this.#coming.includes(entry));
    const next = entities.at(-1);
    if (!next) return this.#hide(animate);
    fitPicture(this.entitySprite, itemPath(next.type), ITEM);
    this.#button.child('count').need(Label).string = String(entities.length);
    return this.#show(animate);
  }

  /** Shows the button, even if it is just disappearing. */
  #show(animate: boolean): Promise<void> {
    const button = this.#button;
    const isThere = button.active && button.countRuns(TOGGLE) === 0;
    button.stopRuns(TOGGLE);
    if (!button.active) Object.assign(button, { active: true, scale: 0, opacity: 0 });
    const seconds = animate && !isThere ? SECONDS : 0;
    const grow = par(to(seconds, { opacity: 255 }), to(seconds, { scale: 1 }, easings.backOut));
    return button.run(grow, TOGGLE).done;
  }

  async #hide(animate: boolean): Promise<void> {
    const button = this.#button;
    if (!button.active) return;
    this.entitySprite.need(Sprite).frame = null;
    button.stopRuns(TOGGLE);
    const seconds = animate ? SECONDS : 0;
    const shrink = par(to(seconds, { opacity: 0 }), to(seconds, { scale: 0 }, easings.backIn));
    await button.run(seq(shrink, set({ active: false })), TOGGLE).done;
  }
}

/**
 * Creates the button of the storage, which contains items that the player has been given. A click puts the next one on
 * the board.
 */
export const storage = (): Node =>
  tree(
    'storage',
    {},
    pictureButton(
      tree('item', { y: 4 }, has(Sprite)),
      { name: 'storage-button', face: 'gold', width: 104, height: 94, active: false },
      badge('', 'red', { name: 'count', x: 34, y: 34 }),
    ),
    has(EntityStorageViewComponent),
  );
