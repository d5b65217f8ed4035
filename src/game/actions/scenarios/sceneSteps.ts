import type { Services } from '#core/di/Services';
import { scenes } from '#engine/scenes/scenes';
import { dialogProducer } from '#framework/scenarios/producers/dialogs';
import {
  actionProducer,
  eventProducer,
  waitProducer,
  windowProducer,
} from '#framework/scenarios/producers/flow';
import {
  backdropProducer,
  cursorProducer,
  highlightProducer,
  inputProducer,
} from '#framework/scenarios/producers/guidance';
import type { ScenarioProducers } from '#framework/scenarios/ScenarioManager';
import type { TargetFinder, TargetResolver } from '#framework/scenarios/TargetResolver';
import { ButtonCurrentWindowGetter, CurrentWindowGetter } from '#game/values/getters/windowGetters';
import { named } from './targets';

export type SceneStepServices = Pick<Services, 'ActionManager' | 'EventEmitter' | 'I18N' | 'WindowManager'>;

/** The steps that every scene can play. */
export const sceneSteps = (services: SceneStepServices, targetResolver: TargetResolver) =>
  ({
    wait: waitProducer,
    event: eventProducer(services.EventEmitter),
    action: actionProducer(services.ActionManager),
    window: windowProducer(services.WindowManager),
    backdrop: backdropProducer,
    highlight: highlightProducer(targetResolver),
    input: inputProducer(targetResolver),
    cursor: cursorProducer(targetResolver),
    dialog: dialogProducer({ targetResolver, i18n: services.I18N }),
  }) satisfies ScenarioProducers;

/** Finds parts that every scene has. */
export function sceneParts({ WindowManager }: Pick<Services, 'WindowManager'>): TargetFinder {
  const window = new CurrentWindowGetter(WindowManager);
  const button = new ButtonCurrentWindowGetter(window, ['complete', 'play']);
  return named({
    currentWindow: () => window.get()?.node,
    buttonCurrentWindow: () => button.get(),
    backdrop: () => scenes.find('Canvas/backdrop'),
    canvas: () => scenes.find('Canvas'),
  });
}
