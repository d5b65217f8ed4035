import type { BuiltSound } from '#content/build/paths';
import type { PlayOptions } from '#framework/audio/AudioManager';

export const Playlist = {
  /** The music of the map. */
  Meta: 'meta',
  /** The sounds of the board and of all windows. */
  Merge: 'merge',
} as const;
export type Playlist = (typeof Playlist)[keyof typeof Playlist];

/** The names of all sounds. The generators from the second to the eighth have no sound. */
export const Playback = {
  Main: 'main',
  MergeEntity1: 'mergeEntity1',
  MergeEntity2: 'mergeEntity2',
  MergeEntity3: 'mergeEntity3',
  MergeEntity4: 'mergeEntity4',
  MergeEntity5: 'mergeEntity5',
  MergeEntity6: 'mergeEntity6',
  MergeEntity7: 'mergeEntity7',
  MergeEntity8: 'mergeEntity8',
  MergeEntity9: 'mergeEntity9',
  Generator1: 'generator1',
  Generator2: 'generator2',
  Generator3: 'generator3',
  Generator4: 'generator4',
  Generator5: 'generator5',
  Generator6: 'generator6',
  Generator7: 'generator7',
  Generator8: 'generator8',
  BubbleBurst: 'bubbleBurst',
  FilledGrid: 'filledGrid',
  Charging: 'charging',
  RemoveGenerator: 'removeGenerator',
  EntityUp: 'entityUp',
  MoveEntity: 'moveEntity',
  EntityDown: 'entityDown',
  PreventMerge: 'preventMerge',
  RemoveBox: 'removeBox',
  GetEntityFromStorage: 'getEntityFromStorage',
  ChestOpen: 'chestOpen',
  RemoveResource: 'removeResource',
  CoinConsume: 'coinConsume',
  CrystalConsume: 'crystalConsume',
  EnergyConsume: 'energyConsume',
  RestoreGenerator: 'restoreGenerator',
  Order: 'order',
  OrderCompleted: 'orderCompleted',
  WindowClose: 'windowClose',
  WindowOpen: 'windowOpen',
  SoftCurrencyEarning: 'softCurrencyEarning',
  ButtonClick: 'buttonClick',
  RubySpend: 'rubyBuy',
  PurchaseComplete: 'purchaseComplete',
  InventoryGetItem: 'inventoryGetItem',
  InventoryAddItem: 'inventoryAddItem',
  InventoryBubbleClose: 'inventoryBubbleClose',
  InventoryBubbleOpen: 'inventoryBubbleOpen',
} as const;
export type Playback = (typeof Playback)[keyof typeof Playback];

/** They have no clip. */
type Silent = `generator${2 | 3 | 4 | 5 | 6 | 7 | 8}`;

/** Where each sound lies. The last one also tells which file format the device plays. */
export const AudioConfig = {
  [Playback.Main]: 'audio/common/main',
  [Playback.MergeEntity1]: 'audio/common/mergeEntity1',
  [Playback.MergeEntity2]: 'audio/common/mergeEntity2',
  [Playback.MergeEntity3]: 'audio/common/mergeEntity3',
  [Playback.MergeEntity4]: 'audio/common/mergeEntity4',
  [Playback.MergeEntity5]: 'audio/common/mergeEntity5',
  [Playback.MergeEntity6]: 'audio/common/mergeEntity6',
  [Playback.MergeEntity7]: 'audio/common/mergeEntity7',
  [Playback.MergeEntity8]: 'audio/common/mergeEntity8',
  [Playback.MergeEntity9]: 'audio/common/mergeEntity9',
  [Playback.Generator1]: 'audio/common/generator1',
  [Playback.Order]: 'audio/common/order',
  [Playback.OrderCompleted]: 'audio/common/orderCompleted',
  [Playback.WindowClose]: 'audio/common/windowClose',
  [Playback.WindowOpen]: 'audio/common/windowOpen',
  [Playback.BubbleBurst]: 'audio/common/bubbleBurst',
  [Playback.SoftCurrencyEarning]: 'audio/common/szoftCurrencyEarning',
  [Playback.InventoryGetItem]: 'audio/common/inventoryGetItem',
  [Playback.InventoryAddItem]: 'audio/common/inventoryAddItem',
  [Playback.FilledGrid]: 'audio/common/filledGrid',
  [Playback.Charging]: 'audio/common/charging',
  [Playback.RemoveGenerator]: 'audio/common/removeGenerator',
  [Playback.EntityUp]: 'audio/common/entityUp',
  [Playback.MoveEntity]: 'audio/common/moveEntity',
  [Playback.EntityDown]: 'audio/common/entityDown',
  [Playback.PreventMerge]: 'audio/common/preventMerge',
  [Playback.RemoveBox]: 'audio/common/removeBox',
  [Playback.ButtonClick]: 'audio/common/buttonClick',
  [Playback.RestoreGenerator]: 'audio/common/restoreGenerator',
  [Playback.RubySpend]: 'audio/common/rubyBuy',
  [Playback.InventoryBubbleClose]: 'audio/common/inventoryBubbleClose',
  [Playback.InventoryBubbleOpen]: 'audio/common/inventoryBubbleOpen',
  [Playback.RemoveResource]: 'audio/common/removeResource',
  [Playback.CoinConsume]: 'audio/common/coinConsume',
  [Playback.CrystalConsume]: 'audio/common/crystalConsume',
  [Playback.EnergyConsume]: 'audio/common/energyConsume',
  [Playback.GetEntityFromStorage]: 'audio/common/getEntityFromStorage',
  [Playback.ChestOpen]: 'audio/common/chestOpen',
  [Playback.PurchaseComplete]: 'audio/common/purchaseComplete',
} as const satisfies Readonly<Record<Exclude<Playback, Silent>, BuiltSound>>;

export const playlists: Readonly<Record<Playlist, readonly string[]>> = {
  [Playlist.Meta]: [Playback.Main],
  [Playlist.Merge]: Object.keys(AudioConfig).filter((sound) => sound !== Playback.Main),
};

const optionsOf = <Options>(playlist: Playlist, options: Options): [string, Options][] =>
  playlists[playlist].map((sound) => [sound, options]);

export const playConfig: Readonly<Record<string, PlayOptions>> = Object.fromEntries<PlayOptions>([
  ...optionsOf(Playlist.Meta, { loop: true }),
  ...optionsOf(Playlist.Merge, { mergable: 0 }),
]);
