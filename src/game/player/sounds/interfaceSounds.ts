import { heard } from '#core/events/heard';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import type { CountableUserItem } from '#framework/user-items/CountableUserItem';
import { UserItem } from '#framework/user-items/UserItem';
import type { UserItemManager } from '#framework/user-items/UserItemManager';
import { itemKey } from '#framework/user-items/UserItemNames';
import type { EventComponent, Sender } from '#game/kit/buttons/EventComponent';
import { EventScreenActions, screenNames, settingNames } from '#game/kit/buttons/EventScreenActions';
import { pressed } from '#game/kit/buttons/pressed';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import type { WindowEventEmitter } from '#game/kit/windows/WindowEventEmitter';
import { type CountedItem, UserItemPresenter } from '../counters/UserItemPresenter';
import { UserItemName, UserItemSpec } from '../UserItemConfig';
import type { HeardEvent } from './AudioPresenter';

/** The buttons with the usual click. Others have sounds of their own. */
const clicking = new Set<Sender>([
  ...Object.values(EventScreenActions),
  ...screenNames,
  ...settingNames,
  ...[UserItemName.Energy, UserItemName.Coin, UserItemName.Crystal],
  // Products click because a purchase makes a sound only if it is paid with crystals.
  'product',
]);

const arrivals: Readonly<Partial<Record<string, Playback>>> = {
  'resources:coin': Playback.CoinConsume,
  'resources:crystal': Playback.CrystalConsume,
  'resources:energy': Playback.EnergyConsume,
};

/** Returns the sound for an item that arrives at a counter. For larger amounts it is repeated. */
function arrival(item: CountedItem): readonly Playback[] {
  const sound = arrivals[itemKey(item)];
  const times = Math.min(3, Math.max(1, Math.ceil(Math.log2(item.amount))));
  return sound ? Array<Playback>(times).fill(sound) : [];
}

export interface InterfaceEmitters {
  readonly windowManager: WindowManager;
  readonly windowEvents: WindowEventEmitter;
  readonly userItems: UserItemPresenter;
}

/** The sounds of windows, of buttons, and of rewards that arrive at counters. */
export const interfaceSounds = ({
  windowManager,
  windowEvents,
  userItems,
}: InterfaceEmitters): readonly HeardEvent[] => [
  {
    event: heard(windowManager, WindowManager.EVENT_SHOW),
    sounds: ({ key }: WindowComponent) => [
      key === 'Inventory' ? Playback.InventoryBubbleOpen : Playback.WindowOpen,
    ],
  },
  {
    event: heard(windowManager, WindowManager.EVENT_HIDE),
    sounds: ({ key }: WindowComponent) => [
      key === 'Inventory' ? Playback.InventoryBubbleClose : Playback.WindowClose,
    ],
  },
  { event: heard(userItems, UserItemPresenter.EVENT_ADD_ITEM_BEGIN), sounds: arrival },
  {
    event: pressed(),
    sounds: ({ sender }: EventComponent) => (clicking.has(sender) ? [Playback.ButtonClick] : []),
  },
  ...Object.values(WindowButtonEvent).map((id) => ({
    event: heard(windowEvents, id),
    sounds: () => [Playback.ButtonClick],
  })),
];

/** The sounds for changes of the player's items. */
export function itemSounds(items: UserItemManager): readonly HeardEvent[] {
  const crystals = items.get(UserItemSpec.Resources, UserItemName.Crystal);
  if (!crystals) return [];
  return [
    {
      event: heard(crystals, UserItem.EVENT_CHANGE_MODEL),
      sounds: ({ amount, prevAmount }: CountableUserItem) =>
        amount < prevAmount ? [Playback.RubySpend] : [],
    },
  ];
}
