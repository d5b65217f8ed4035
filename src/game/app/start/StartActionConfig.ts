import { DI } from '#core/di/DI';
import { fresh } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { Sprite } from '#engine/drawing/Sprite';
import { answers } from '#framework/actions/ActionCaller';
import type { ActionTable } from '#framework/actions/ActionNames';
import { proxy } from '#framework/actions/ProxyAction';
import { sequence } from '#framework/actions/SequenceAction';
import { AudioManagerLoadTask } from '#framework/audio/AudioManagerLoadTask';
import { ifInTime } from '#framework/ifInTime';
import { inBackground } from '#framework/inBackground';
import { BundleLoadTask } from '#framework/loading/BundleLoadTask';
import { Loader } from '#framework/loading/Loader';
import type { LoadTask } from '#framework/loading/LoadTask';
import { ResourceLoadTask } from '#framework/loading/ResourceLoadTask';
import { SceneLoadTask } from '#framework/loading/SceneLoadTask';
import type { MetaGame } from '#framework/meta-game/MetaGame';
import { RunMetaGameAction } from '#framework/meta-game/RunMetaGameAction';
import { ResourceResolverLoadTask } from '#framework/resources/ResourceResolverLoadTask';
import { ConditionConfig, when } from '#game/actions/ConditionConfig';
import { SceneName } from '#game/actions/scenes/SceneConfig';
import { SetValueAction } from '#game/actions/SetValueAction';
import { TiledWorldLoadTask } from '#game/house/world/TiledWorldLoadTask';
import { ConfirmWindowAction } from '#game/kit/notices/ConfirmWindowAction';
import type { HelpContent } from '#game/kit/notices/helpWindowLayout';
import { ShowHelpWindowAction } from '#game/kit/notices/ShowHelpWindowAction';
import { ProgressComponent } from '#game/kit/ProgressComponent';
import { AudioConfig } from '#game/kit/sounds/AudioConfig';
import { defaultLocale } from '#game/player/LocaleConfig';
import { StorageKey } from '#game/player/StorageConfig';
import { AssetGetter } from '#game/values/getters/AssetGetter';
import { CompositePromiseGetter } from '#game/values/getters/CompositePromiseGetter';
import { ComponentGetter, NodeGetter } from '#game/values/getters/NodeGetters';
import { NodeActiveSetter, ProgressSetter, SpriteSetter } from '#game/values/setters/setters';
import { LoadAction } from './LoadAction';

const load = (tasks: (services: Services) => readonly LoadTask[]) =>
  DI.instance(LoadAction, { loader: fresh((services) => new Loader(tasks(services))) });

/** Texts and assets that every scene uses. */
const loadBase = load(({ I18NResourceResolver }) => [
  new ResourceLoadTask('common'),
  new ResourceLoadTask('transition'),
  new ResourceResolverLoadTask(I18NResourceResolver, true),
]);

/** What the house needs when it opens. The start scene shows the progress. */
const loadContent = load(({ TiledWorld }) => [
  new TiledWorldLoadTask(TiledWorld()),
  new SceneLoadTask(SceneName.Main),
  new ResourceLoadTask('materials'),
  new BundleLoadTask('merge/tasks', { isNeeded: true }),
  new ResourceLoadTask('user-items'),
  new BundleLoadTask('dialogs/chat'),
  new BundleLoadTask('dialogs/cinema', { asFile: true }),
  new BundleLoadTask('illustrations/picture', { asFile: true }),
]).mergeArgs({
  progressSetter: fresh(
    ({ PlatformLauncher }) =>
      new ProgressSetter({
        progressComponentGetter: new ComponentGetter(ProgressComponent),
        platformLauncher: PlatformLauncher,
      }),
  ),
});

/** What is loaded while the player is in the house already. The sounds come last, so that the board is ready sooner. */
const loadLater = [
  load(() => [new SceneLoadTask(SceneName.Merge)]),
  load(({ AudioManager }) => [new AudioManagerLoadTask({ audioManager: AudioManager, config: AudioConfig })]),
];

const logo = (path: string | Services['LocaleGetter'], silent: boolean) =>
  new AssetGetter({ bundle: 'logo', path, asset: 'texture', silent });

const showLogo = [
  DI.instance(SetValueAction, {
    valueGetter: fresh(
      ({ LocaleGetter }) =>
        new CompositePromiseGetter([logo(LocaleGetter, true), logo(defaultLocale, false)]),
    ),
    valueSetter: fresh(() => new SpriteSetter(new ComponentGetter(Sprite, 'Canvas/logo'))),
  }),
  ...['Canvas/logo', 'Canvas/progress/label'].map((path) =>
    DI.instance(SetValueAction, {
      value: true,
      valueSetter: fresh(() => new NodeActiveSetter(new NodeGetter(path))),
    }),
  ),
];

declare module '#framework/actions/ActionNames' {
  interface ActionNames {
    Start: null;
    InitPlatformLauncher: null;
    DoUpdateApp: null;
    ShowUpdateAppWindow: null;
    UpdateApp: null;
    DoShowTermsWindow: null;
    ShowTermsWindow: null;
    AcceptGDPRAction: null;
    InitStorage: null;
    InitConfigService: null;
    InitActivityTracker: null;
    DoSyncInstallData: null;
    SyncInstallData: null;
    InitMetaGameManager: null;
    InitPaymentService: null;
    RunMetaGame: { metaGame?: MetaGame };
    CompletePlatformLauncher: null;
  }
}

/** Signs in the player of this device. */
async function signUp({ AuthService }: Services): Promise<void> {
  await AuthService.init();
  await AuthService.signUp();
}

async function initTexts({ I18N, LocaleGetter }: Services): Promise<void> {
  I18N.setDefaultLanguage(String(await LocaleGetter.get()));
  await I18N.init();
}

/** The actions from the start scene to the first scene of the game. */
export const StartActionConfig = {
  Start: sequence(
    proxy('InitPlatformLauncher'),
    loadBase,
    proxy('DoUpdateApp'),
    proxy('DoShowTermsWindow'),
    signUp,
    proxy('InitStorage'),
    proxy('InitConfigService'),
    // The modules are needed before the player's progress is read, since they check whether they can read their part.
    ({ MetaGameManager }) => MetaGameManager.createMetaGames(),
    ({ UserManager }) => UserManager.getCurrentUser().init(),
    proxy('InitActivityTracker'),
    ({ AnalyticsService }) => ifInTime(AnalyticsService.init()),
    proxy('DoSyncInstallData'),
    proxy('InitMetaGameManager'),
    (services) => {
      if (ConditionConfig.IsNewUserCondition(services)) services.EventEmitter.announce('first_session');
      services.EventEmitter.announce('session_start');
    },
    initTexts,
    ...showLogo,
    loadContent,
    proxy('InitPaymentService'),
    ({ AdService: rewarded, InterstitialAdService: interstitials }) =>
      Promise.all([ifInTime(rewarded.init()), ifInTime(interstitials.init())]),
    proxy('RunMetaGame'),
    proxy('CompletePlatformLauncher'),
    ...loadLater,
    // The music could not begin together with the scene, because the sounds were not loaded yet.
    ({ MetaGameManager }) => MetaGameManager.modules.music.resume(),
  ),
  InitPlatformLauncher: ({ PlatformLauncher }) => PlatformLauncher.init(),
  async DoUpdateApp({ ActionManager, AppUpdateManager }) {
    if (await ifInTime(AppUpdateManager.hasAppUpdate())) await ActionManager.run('ShowUpdateAppWindow');
  },
  /**
   * The player cannot close this window: the game cannot continue without the update, even if it was begun several
   * times.
   */
  ShowUpdateAppWindow: DI.instance(ConfirmWindowAction, {
    windowManager: DI.cfg('WindowManager'),
    window: 'UpdateApp',
    autoClose: false,
    onceInput: false,
    caller: answers(ConfirmWindowAction, { confirm: 'UpdateApp' }),
  }),
  UpdateApp({ AppUpdateManager }) {
    AppUpdateManager.runAppUpdate().catch((error: unknown) => console.warn('AppUpdateManager error:', error));
  },
  DoShowTermsWindow: when('NeedAcceptGDRPCondtion', 'ShowTermsWindow'),
  ShowTermsWindow: DI.instance(ShowHelpWindowAction, {
    windowManager: DI.cfg('WindowManager'),
    window: 'Terms',
    page: fresh<HelpContent['page']>(({ Pages: { policy } }) =>
      policy ? { name: 'privacy', url: policy } : undefined,
    ),
    waitButton: true,
    caller: answers(ShowHelpWindowAction, { button: 'AcceptGDPRAction' }),
  }),
  AcceptGDPRAction: ({ Storage }) => Storage.setItem(StorageKey.AgreedGDPR, true),
  /** From now on, the storage contains the data of the player who has signed in. */
  InitStorage: ({ Storage, UserManager }) => Storage.setPrefix(String(UserManager.getCurrentUser().id)),
  InitConfigService: ({ ConfigService }) => ConfigService.init(),
  InitActivityTracker({ ActivityTracker }) {
    ActivityTracker.init();
    return ActivityTracker.sync();
  },
  DoSyncInstallData: when('NeedSyncInstallData', 'SyncInstallData'),
  /** Tells the backend which advertisement has brought the player. The start of the game does not wait for it. */
  SyncInstallData: ({ AdjustSDK, InstallDataSyncService }) =>
    inBackground(
      AdjustSDK.getAdjustDeviceId().then((adjustDeviceId) => InstallDataSyncService.save({ adjustDeviceId })),
    ),
  async InitMetaGameManager({ MetaGameManager }) {
    const metaGame = MetaGameManager.getMetaGame();
    if (metaGame) await MetaGameManager.setCurrentMetaGame(metaGame);
    await MetaGameManager.init();
  },
  InitPaymentService: ({ PaymentService: payments }) =>
    ifInTime(Promise.all([payments.init(), payments.sync()])),
  RunMetaGame: DI.instance(RunMetaGameAction, {
    sceneManager: DI.cfg('SceneManager'),
    metaGameManager: DI.cfg('MetaGameManager'),
  }),
  CompletePlatformLauncher: ({ PlatformLauncher }) => PlatformLauncher.complete(),
} satisfies Partial<ActionTable>;
