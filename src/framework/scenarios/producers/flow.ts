import type { EventEmitter } from '#core/events/EventEmitter';
import { frames } from '#engine/frames';
import type { ActionManager } from '../../actions/ActionManager';
import type { ActionCall, ActionName } from '../../actions/ActionNames';
import type { WindowManager } from '../../ui/windows/WindowManager';
import { WindowManager as Windows } from '../../ui/windows/WindowManager';
import type { ScenarioProducer } from '../Scenario';

declare module '../Scenario' {
  interface ScenarioSteps {
    /** Seconds. */
    wait: { time: number | string };
    event: { event: string; data?: unknown };
    action: {
      run?: ActionCall;
      /** The name of an action from a document, and the place where it was written. */
      named?: { action: string; place: string };
      /** Runs another action instead of this one, always or only the next time. */
      replace?: { action: ActionName; newAction: ActionName; once?: boolean };
    };
    window: {
      action?: WindowStep;
      /** The next window that opens has no close button. */
      hideCloseButton?: boolean;
    };
  }
}

const awaited = {
  'wait-start-show': Windows.EVENT_SHOW,
  'wait-end-show': Windows.EVENT_SHOWN,
  'wait-start-hide': Windows.EVENT_HIDE,
  'wait-end-hide': Windows.EVENT_HIDDEN,
} as const;

export type WindowStep = keyof typeof awaited | 'show-close-button' | 'hide-close-button';

export const isWindowStep = (name: string): name is WindowStep =>
  Object.hasOwn(awaited, name) || name === 'show-close-button' || name === 'hide-close-button';

export const waitProducer: ScenarioProducer<'wait'> =
  ({ time }) =>
  () =>
    frames.pause(Number(time) || 0);

export const eventProducer =
  (emitter: EventEmitter): ScenarioProducer<'event'> =>
  ({ event, data }) =>
  () =>
    emitter.announce(event, data);

export const actionProducer =
  (actionManager: Pick<ActionManager, 'call' | 'runNamed' | 'replace'>): ScenarioProducer<'action'> =>
  ({ run, named, replace }) =>
  async () => {
    if (run) await actionManager.call(run);
    if (named) await actionManager.runNamed(named.action, named.place);
    if (replace) actionManager.replace(replace.action, replace.newAction, replace.once);
  };

export const windowProducer =
  (windowManager: WindowManager): ScenarioProducer<'window'> =>
  ({ action, hideCloseButton }, run) =>
  async () => {
    if (hideCloseButton)
      windowManager.once(Windows.EVENT_SHOW, (window: ReturnType<WindowManager['getCurrentWindow']>) =>
        window?.setButtonCloseActive(false),
      );
    if (action === 'show-close-button' || action === 'hide-close-button') {
      const window = windowManager.getCurrentWindow();
      const isShown = action === 'show-close-button';
      if (isShown) run.drop('close button', window);
      else if (window?.buttonClose?.active)
        run.hold('close button', window, () => window.isValid && window.setButtonCloseActive(true));
      window?.setButtonCloseActive(isShown);
    } else if (action && Object.hasOwn(awaited, action))
      // The window does not wait for the scenario.
      await new Promise<void>((resolve) => windowManager.once(awaited[action], () => resolve()));
  };
