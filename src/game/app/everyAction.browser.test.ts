import { expect, test, vi } from 'vitest';
import { Cell } from '#board/entities/Cell';
import { Entity } from '#board/entities/Entity';
import { Input } from '#board/input/Input';
import type { Services } from '#core/di/Services';
import { scenes } from '#engine/scenes/scenes';
import { tree } from '#engine/scenes/tree';
import { during, playUntil } from '#engine/testing/passTime';
import { ActionManager } from '#framework/actions/ActionManager';
import type { ActionName, ActionNames, ReadyAction } from '#framework/actions/ActionNames';
import { AdventureTask } from '#game/house/tasks/AdventureTask';
import { Playback, Playlist } from '#game/kit/sounds/AudioConfig';
import { saleExchange } from '#game/shop/offers/products';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';
import { ConfigServiceKeys } from '#game/values/documents/ConfigServiceConfig';
import { plugins } from '#system/plugins';
import { system } from '#system/system';
import { time } from '#system/time';
import { ActionConfig } from './ActionConfig';

const crystals = { items: [{ spec: 'resources', name: 'crystal', amount: 1 }] } as const;
const canvas = () => scenes.current.child('Canvas');
const flight = () => ({ ...crystals, node: canvas() });
const reward = () => {
  const rewardNode = tree('reward');
  canvas().addChild(rewardNode);
  return { rewardNode, targetNode: canvas() };
};
const task = () => ({ task: new AdventureTask({ id: 1 }) });
const purchase = () => ({ product: saleExchange });
const configKey = ConfigServiceKeys.DayTaskCollection;

/** The options for the actions that cannot run without any. */
const told: {
  readonly [Name in Exclude<ActionName, ReadyAction>]: (services: Services) => ActionNames[Name];
} = {
  PlayMusicMetaModule: () => ({ playlist: Playlist.Merge }),
  PlayAudio: () => ({ playback: Playback.ButtonClick }),
  PlaySound: () => ({ playback: Playback.ButtonClick }),
  SetLocale: () => ({ locale: 'ru' }),
  SetLoginDate: () => ({ value: 2 }),
  Redirect: () => ({ url: 'https://example.org' }),
  ReceiveReward: () => crystals,
  ReceiveRewardAnimation: flight,
  PurchaseReceiveRewardAnimation: flight,
  ShopItemRewardAnimation: flight,
  ShopTabRewardAnimation: flight,
  OfferRewardAnimation: flight,
  EntityLineBuyAnimation: flight,
  GiveResourceAnimation: reward,
  OpenEntityReward: flight,
  LongEntryReward: flight,
  RunDailyRewardWindowAnimation: flight,
  CheckApplicationPurchase: purchase,
  CheckApplicationPurchaseFromInAppShop: purchase,
  PurchaseFromShopTab: purchase,
  watchAd: () => crystals,
  Purchase: purchase,
  ConversationLoad: () => ({ metaId: 'start_day_1' }),
  ShowTabsShopWindow: () => ({ department: 'inGame' }),
  BuyOffer: ({ MetaGameManager }) => ({
    offer: MetaGameManager.modules.updatableOffers.getOffers('daily')[0]!,
  }),
  ExecuteTask: task,
  GoToTask: task,
  GoTaskAndShowInfoTaskWindow: task,
  ShowGeneratorUpgradeWindow: () => ({ entityKey: 'shipping-antiques-1' }),
  ShowPage: () => ({ url: 'https://example.org' }),
  ShowWebView: () => ({ url: 'https://example.org' }),
  ShowEntityLineWindow: () => ({ entityKey: 'coin-1' }),
  ShowItemLineWindow: () => ({ entityKey: 'coin-1' }),
  ShowRemoveBubbleWindow: () => ({ imageKey: 'coin-1', acceptCallback: () => {} }),
  ShowSelectItemWindowAction: () => ({
    choice: {
      entity: new Entity('chest-1'),
      cell: new Cell(),
      entities: ['coin-1'],
    },
    select: () => {},
    confirm: () => {},
  }),
  ScrollCollectionToTask: () => ({ target: { type: 'task', topVisible: true } }),
  GetEntityFromInventory: () => ({ entityId: 'none' }),
  MergeGameInputAction: () => ({ inputType: Input.TYPE_HOLD_END }),
  UploadConfig: () => ({ configKey }),
  ImportConfig: () => ({ tableId: configKey }),
  ResetConfigValue: () => ({ configKey }),
};

/** These actions need an open board. All others run in the house. */
const onBoard: readonly string[] = [
  'ShowInventoryWindow',
  'ShowHelpGenerator',
  'HideHelpGenerator',
  'ShowTasksHelp',
  'HideTasksHelp',
  'ShowMetaTaskHelp',
  'HideMetaTaskHelp',
  'ScrollCollectionToTask',
  'ScrollTaskCollectionToStart',
  'ToggleDeliveryPopup',
  'GetEntityFromInventory',
  'MergeGameInputAction',
] satisfies ActionName[];

/** These actions end the page, so they run last. */
const ending: readonly string[] = [
  'LoadStartScene',
  'Reload',
  'ExitGame',
  'SaveProgress',
  'ResetProgress',
  'ImportProgress',
  'UploadConfig',
  'ImportConfig',
  'ResetConfigValue',
  'ClearGrid',
] satisfies ActionName[];

/** The number of frames after which an action is ended. */
const PATIENCE = 60;

const names = Object.keys(ActionConfig) as ActionName[];

test('each action runs in the game, with the options that it declares', async () => {
  // On this Wednesday the coin event is active.
  time.setNow(Date.UTC(2026, 0, 7, 12));
  for (const call of ['reload', 'exit', 'openUrl', 'saveFile'] as const)
    vi.spyOn(system, call).mockReturnValue();
  vi.spyOn(plugins.AppUpdateManager, 'startAppUpdate').mockResolvedValue();
  vi.spyOn(system, 'pickFile').mockImplementation(async () => new File(['{}'], 'progress.json'));
  const store = fullBoard({ level: 5 }, { moneyDash: { currentState: 'active', states: {} } });
  vi.spyOn(console, 'log').mockReturnValue();
  const failures: unknown[] = [];
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const done = new Set<string>();
  const { services } = await openGame(store, ({ ActionManager: actions }) => {
    actions.events.on(ActionManager.EVENT_AFTER_ACTION, (name: string) => void done.add(name));
    actions.events.on(ActionManager.EVENT_ERROR_ACTION, (...error) => void failures.push(error));
  });
  vi.spyOn(services.ServiceGateway, 'delete').mockResolvedValue(null);
  Object.assign(services.Pages, { store: ['https://example.org'] });
  vi.spyOn(services.AuthService, 'signIn').mockResolvedValue({ type: 'mail', userId: '' });
  const { ActionManager: actions, WindowManager: windows } = services;

  const goTo = async (scene: 'Main' | 'Merge') => {
    if (scenes.current.name !== scene) await during(actions.run(`Load${scene}Scene`));
  };
  const runAll = async (isInGroup: (name: string) => boolean, scene: 'Main' | 'Merge') => {
    for (const name of names.filter(isInGroup)) {
      // Many actions have run already, at the start of the game.
      if (done.has(name)) continue;
      await goTo(scene);
      const options = name in told ? told[name as keyof typeof told](services) : {};
      let isOver = false;
      const end = () => void (isOver = true);
      actions.call(name, options).then(end, end);
      let frames = 0;
      await playUntil(() => isOver || frames++ > PATIENCE);
      while (windows.getWindowCount() > 0) await during(windows.closeCurrentWindow());
      // An action that still waits for the player ends when another scene opens.
      if (!isOver) await during(actions.run('LoadMainScene'));
      failures.push(...warn.mock.calls.splice(0).map((call) => `${name}: ${String(call[0])}`));
      done.add(name);
    }
  };
  await playUntil(() => done.has('Start'));
  vi.spyOn(plugins.AppUpdateManager, 'hasAppUpdate').mockResolvedValue();
  await runAll((name) => !onBoard.includes(name) && !ending.includes(name), 'Main');
  await runAll((name) => onBoard.includes(name), 'Merge');
  await runAll((name) => ending.includes(name), 'Main');
  expect(failures).toEqual([]);
  expect(names.filter((name) => !done.has(name))).toEqual([]);
});
