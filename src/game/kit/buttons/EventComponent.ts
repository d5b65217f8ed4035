import { Component } from '#engine/nodes/Component';
import { scenes } from '#engine/scenes/scenes';
import { has, type Part } from '#engine/scenes/tree';
import type { EventScreenActions, screenNames, settingNames } from './EventScreenActions';

/** The names of everything that can be pressed, for sounds and analytics. Each room adds its own. */
export interface Senders {
  action: EventScreenActions;
  screen: (typeof screenNames)[number];
  setting: (typeof settingNames)[number];
  order: 'complete_task';
  /** Buys the product in `properties`. */
  product: 'product';
}
export type Sender = Senders[keyof Senders];

/** Announces a press on the root of the scene, for sounds and analytics. */
export class EventComponent extends Component {
  /** Emitted with this component. */
  static readonly EVENT = 'EventComponent.EVENT';

  /** The name of the button. */
  sender!: Sender;
  /** Further data for analytics: the board item, or the product that is bought. */
  properties: { readonly item_id?: string; readonly product?: string } = {};

  override onEnable(): void {
    this.node.on('before-click', this.trigger, this);
  }

  override onDisable(): void {
    this.node.off('before-click', this.trigger, this);
  }

  trigger(): void {
    scenes.current.emit(EventComponent.EVENT, this);
  }
}

/** Marks a button that buys this product. */
export const buys = (product: string): Part =>
  has(EventComponent, { sender: 'product', properties: { product } });

/** Marks a button that explains this board item. */
export const explains = (item: string): Part =>
  has(EventComponent, { sender: 'item_info', properties: { item_id: item } });
