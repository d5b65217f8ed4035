import { Component } from '#engine/nodes/Component';
import { scenes } from '#engine/scenes/scenes';
import type { EventScreenActions, screenNames, settingNames } from './EventScreenActions';

/** What can be pressed, as sounds and analytics know it. Rooms add what they have. */
export interface Senders {
  action: EventScreenActions;
  screen: (typeof screenNames)[number];
  setting: (typeof settingNames)[number];
  order: 'complete_task';
  /** Buys what `properties` names. */
  product: 'product';
}
export type Sender = Senders[keyof Senders];

/** Settings of the `EventComponent` of a button that buys this. */
export const buys = (product: string) => ({ sender: 'product', properties: { product } }) as const;

/** The same for a button that tells about a board item. */
export const explains = (item: string) => ({ sender: 'item_info', properties: { item_id: item } }) as const;

/** Announces a press on the root of the scene, for sounds and analytics. */
export class EventComponent extends Component {
  /** Emitted with the component. */
  static readonly EVENT = 'EventComponent.EVENT';

  /** What was pressed. */
  sender!: Sender;
  /** What else analytics is to know: the board item, or the product that is bought. */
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
