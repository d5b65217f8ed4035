import type { IGetter } from '#core/getters/IGetter';
import type { ISetter } from '#core/getters/ISetter';
import { Action } from '#framework/actions/Action';
import type { ActivityTracker } from '#framework/activity/ActivityTracker';
import type { ConfigService } from '#framework/config/ConfigService';
import type { I18N } from '#framework/i18n/I18N';
import { Loader } from '#framework/loading/Loader';
import type { MetaGameManager } from '#framework/meta-game/MetaGameManager';
import type { DataStorage } from '#framework/storage/DataStorage';
import type { UserManager } from '#framework/user/UserManager';
import type { AuthService } from '#platform/auth/AuthService';
import type { PlatformLauncher } from '#platform/launcher/PlatformLauncher';

// Steps of the action "Start".

export class InitPlatformLauncherAction extends Action {
  constructor(private readonly options: { readonly platformLauncher: PlatformLauncher }) {
    super();
  }

  override run(): Promise<void> {
    return this.options.platformLauncher.init();
  }
}

export class CompletePlatformLauncherAction extends Action {
  constructor(private readonly options: { readonly platformLauncher: PlatformLauncher }) {
    super();
  }

  override run(): Promise<void> {
    return this.options.platformLauncher.complete();
  }
}

export interface LoadActionOptions {
  readonly loader: Loader;
  /** Gets the progress, from 0 to 1. */
  readonly progressSetter?: ISetter<number>;
}

/** Runs load tasks. */
export class LoadAction extends Action {
  constructor(private readonly options: LoadActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { loader, progressSetter } = this.options;
    if (progressSetter) loader.on(Loader.EVENT_PROGRESS, (progress: number) => progressSetter.set(progress));
    await loader.load();
  }
}

/** Signs in whoever plays on this device. */
export class SignUpAction extends Action {
  constructor(private readonly options: { readonly authService: AuthService }) {
    super();
  }

  override async run(): Promise<void> {
    const { authService } = this.options;
    await authService.init();
    await authService.signUp();
  }
}

/** From here on, what is stored belongs to the player who has signed in. */
export class InitStorageAction extends Action {
  constructor(
    private readonly options: { readonly userManager: UserManager; readonly storage: DataStorage },
  ) {
    super();
  }

  override async run(): Promise<void> {
    const { userManager, storage } = this.options;
    storage.setPrefix(String(userManager.getCurrentUser().id));
  }
}

export class InitConfigServiceAction extends Action {
  constructor(private readonly options: { readonly configService: ConfigService }) {
    super();
  }

  override run(): Promise<void> {
    return this.options.configService.init();
  }
}

export class InitUserAction extends Action {
  constructor(private readonly options: { readonly userManager: UserManager }) {
    super();
  }

  override run(): Promise<void> {
    return this.options.userManager.getCurrentUser().init();
  }
}

export class InitActivityTrackerAction extends Action {
  constructor(private readonly options: { readonly activityTracker: ActivityTracker }) {
    super();
  }

  override run(): Promise<void> {
    const { activityTracker } = this.options;
    activityTracker.init();
    return activityTracker.sync();
  }
}

/** Before the player's progress is read, since the modules say whether they can read theirs. */
export class CreateMetaGamesAction extends Action {
  constructor(private readonly options: { readonly metaGameManager: MetaGameManager }) {
    super();
  }

  override async run(): Promise<void> {
    this.options.metaGameManager.createMetaGames();
  }
}

export class InitMetaGameManagerAction extends Action {
  constructor(private readonly options: { readonly metaGameManager: MetaGameManager }) {
    super();
  }

  override async run(): Promise<void> {
    const { metaGameManager } = this.options;
    const metaGame = metaGameManager.getMetaGame();
    if (metaGame) await metaGameManager.setCurrentMetaGame(metaGame);
    await metaGameManager.init();
  }
}

export interface I18NInitActionOptions {
  readonly i18n: I18N;
  readonly localeGetter: IGetter<Promise<unknown>>;
}

export class I18NInitAction extends Action {
  constructor(private readonly options: I18NInitActionOptions) {
    super();
  }

  override async run(): Promise<void> {
    const { i18n, localeGetter } = this.options;
    i18n.setDefaultLanguage(String(await localeGetter.get()));
    await i18n.init();
  }
}

/** Music that could not begin when the scene did. */
export class ResumeMusicAction extends Action {
  constructor(private readonly options: { readonly metaGameManager: MetaGameManager }) {
    super();
  }

  override async run(): Promise<void> {
    this.options.metaGameManager.modules.music.resume();
  }
}
