import { Inject } from '#core/di/Inject';
import type { Label } from '#engine/drawing/Label';
import type { Sprite } from '#engine/drawing/Sprite';
import type { ItemAmount } from '#framework/user-items/UserItemNames';
import { ItemComponent } from './ItemComponent';

/**
 * Shows an item of the player with its amount.
 * @waiting for a list that changes while the player looks at it, with a card for each entry of a collection
 */
export class CountableUserItemComponent extends ItemComponent<ItemAmount> {
  sprite: Sprite | null = null;
  label: Label | null = null;

  override bind({ spec, name, amount }: ItemAmount): void {
    if (this.sprite) this.sprite.frame = Inject(this, 'IconBuilder').create({ type: spec, name });
    if (this.label) this.label.string = String(amount);
  }
}
