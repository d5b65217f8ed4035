import { AbstractFactory } from '#core/di/AbstractFactory';
import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import { EventEmitter } from '#core/events/EventEmitter';
import { platform } from '#engine/platform';
import { ActionHandler, MockHandler } from '#framework/actions/ActionHandler';
import { AudioManager } from '#framework/audio/AudioManager';
import { LabelPresenter } from '#framework/presenters/LabelPresenter';
import { PresenterManager } from '#framework/presenters/PresenterManager';
import {
  SceneLoaderBackgroundStrategy,
  type SceneLoaderStrategy,
  SceneLoaderTransitionStrategy,
} from '#framework/scenes/SceneLoaderStrategy';
import { SceneManager } from '#framework/scenes/SceneManager';
import { SceneTransition } from '#framework/scenes/SceneTransition';
import { SceneLoaderStrategyName } from '#game/actions/scenes/SceneLoaderStrategyConfig';
import { AnalyticsPresenter } from '#game/analytics/AnalyticsPresenter';
import { eventContext } from '#game/analytics/eventContext';
import { reported } from '#game/analytics/interfaceStatistics';
import { playConfig } from '#game/kit/sounds/AudioConfig';
import { mainScenePresenters } from '#game/scenes/main/mainScenePresenters';
import { mergeScenePresenters } from '#game/scenes/merge/mergeScenePresenters';
import { PlatformLauncher } from '#platform/launcher/PlatformLauncher';
import { AppUpdateManager } from '#platform/updates/AppUpdateManager';

/** The scenes, and the services that they share. */
export const sceneServices = {
  EventEmitter: one(() => new EventEmitter()),
  MergeEventEmitter: one(() => new EventEmitter()),
  AudioManager: one(() => new AudioManager(playConfig)),
  PlatformLauncher: fresh(() => new PlatformLauncher()),
  AppUpdateManager: one(() => new AppUpdateManager()),

  SceneManager: one(
    ({ SceneLoaderStrategyFactory, ActionManager }) =>
      new SceneManager({
        strategyFactory: SceneLoaderStrategyFactory,
        actionManager: ActionManager,
        errorAction: 'ShowNetworkErrorWindow',
        prefix: '',
      }),
  ),
  SceneTransitionFactory: fresh(
    () =>
      new AbstractFactory<SceneTransition>({
        general: {
          class: SceneTransition,
          options: { prefab: 'resources/transition/general', raceEnd: true },
        },
      }),
  ),
  SceneLoaderStrategyFactory: fresh(
    ({ SceneTransitionFactory: transitionFactory }) =>
      new AbstractFactory<SceneLoaderStrategy>({
        [SceneLoaderStrategyName.Transition]: { class: SceneLoaderBackgroundStrategy },
        [SceneLoaderStrategyName.Curtain]: {
          class: SceneLoaderTransitionStrategy,
          options: { transitionFactory, transition: 'general' },
        },
      }),
  ),

  StartScenePresenterManager: fresh(
    (services) =>
      new PresenterManager({
        presenters: {
          Analytics: new AnalyticsPresenter({
            analyticsService: services.AnalyticsService,
            activityTracker: services.ActivityTracker,
            getContext: eventContext(services),
            listenEvents: [
              reported(services.EventEmitter, 'first_session'),
              reported(services.EventEmitter, 'session_start'),
            ],
          }),
          AppVersion: new LabelPresenter({ value: services.AppVersion, path: 'Canvas/appVersion' }),
        },
      }),
  ),
  MainScenePresenterManager: fresh(
    (services) => new PresenterManager({ presenters: mainScenePresenters(services) }),
  ),
  MergeScenePresenterManager: fresh(
    (services) => new PresenterManager({ presenters: mergeScenePresenters(services) }),
  ),

  // A page cannot close itself. In a browser, the player has to do that.
  MainSceneExitHandler: fresh(({ ActionManager }) =>
    platform.native
      ? new ActionHandler({ actionManager: ActionManager, action: 'ShowConfirmExitWindow' })
      : new MockHandler(),
  ),
  MergeSceneExitHandler: fresh(
    ({ ActionManager }) => new ActionHandler({ actionManager: ActionManager, action: 'LoadMainScene' }),
  ),
} satisfies ServiceTable;
