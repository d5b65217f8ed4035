import { EmitterEvent } from '#core/events/EmitterEvent';
import type { EventEmitter, EventId } from '#core/events/EventEmitter';
import type { EventSource } from '#core/events/EventSource';
import { ValueGetter } from '#core/getters/ValueGetter';
import { scenes } from '#engine/scenes/scenes';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItem } from '#framework/user-items/UserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { itemKey } from '#framework/user-items/UserItemNames';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { EventScreenActions, screenNames, settingNames } from '#game/kit/buttons/EventScreenActions';
import { UserItemName, UserItemSpec } from '../UserItemConfig';
import { EventComponent, type Sender } from '#game/kit/buttons/EventComponent';
import type { WindowEventEmitter } from '#game/kit/windows/WindowEventEmitter';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import { type CountedItem, UserItemPresenter } from '../counters/UserItemPresenter';
import type { HeardEvent } from './AudioPresenter';

/** What can be pressed with a click. Whatever else is pressed has a sound of its own. */
const clicking = new Set<Sender>([
  ...Object.values(EventScreenActions),
  ...screenNames,
  ...settingNames,
  ...[UserItemName.Energy, UserItemName.Coin, UserItemName.Crystal],
]);

const arrivals: Readonly<Partial<Record<string, Playback>>> = {
  'resources:coin': Playback.CoinConsume,
  'resources:crystal': Playback.CrystalConsume,
  'resources:energy': Playback.EnergyConsume,
};

/** The more there is, the longer it rings. */
function arrival(item: CountedItem): readonly Playback[] {
  const sound = arrivals[itemKey(item)];
  const times = Math.min(3, Math.max(1, Math.ceil(Math.log2(item.amount))));
  return sound ? Array<Playback>(times).fill(sound) : [];
}

const event = <Event extends EventId>(emitter: EventEmitter<Event>, id: NoInfer<Event>): EventSource =>
  new EmitterEvent(new ValueGetter(emitter), id);

/** Told by the root of the scene that is running now. */
function press(): EventSource {
  const scene = scenes.current;
  return {
    on: (handler, context) => scene.on(EventComponent.EVENT, handler, context),
    off: (handler, context) => scene.off(EventComponent.EVENT, handler, context),
  };
}

export interface InterfaceEmitters {
  readonly windowManager: WindowManager;
  readonly windowEvents: WindowEventEmitter;
  readonly userItems: UserItemPresenter;
}

/** Of windows, buttons and what flies into the counters. */
export const interfaceSounds = ({
  windowManager,
  windowEvents,
  userItems,
}: InterfaceEmitters): readonly HeardEvent[] => [
  {
    event: event(windowManager, WindowManager.EVENT_SHOW),
    sounds: ({ key }: WindowComponent) => [
      key === 'Inventory' ? Playback.InventoryBubbleOpen : Playback.WindowOpen,
    ],
  },
  {
    event: event(windowManager, WindowManager.EVENT_HIDE),
    sounds: ({ key }: WindowComponent) => [
      key === 'Inventory' ? Playback.InventoryBubbleClose : Playback.WindowClose,
    ],
  },
  { event: event(userItems, UserItemPresenter.EVENT_ADD_ITEM_BEGIN), sounds: arrival },
  {
    event: press(),
    sounds: ({ sender }: EventComponent) => (clicking.has(sender) ? [Playback.ButtonClick] : []),
  },
  ...Object.values(WindowButtonEvent).map((id) => ({
    event: event(windowEvents, id),
    sounds: () => [Playback.ButtonClick],
  })),
];

/** Of the player's items themselves. */
export function itemSounds(items: UserItemManager): readonly HeardEvent[] {
  const crystals = items.get(UserItemSpec.Resources, UserItemName.Crystal);
  if (!crystals) return [];
  return [
    {
      event: event(crystals, UserItem.EVENT_CHANGE_MODEL),
      sounds: ({ amount, prevAmount }: CountableUserItem) =>
        amount < prevAmount ? [Playback.RubySpend] : [],
    },
  ];
}
