import type { ServiceTable } from '#core/di/DI';
import { fresh, one } from '#core/di/plain';
import type { ICondition } from '#framework/conditions/ICondition';
import { BackdropManager } from '#framework/ui/backdrop/BackdropManager';
import { BackdropScreenLocker } from '#framework/ui/ScreenLocker';
import type { WindowComponent } from '#framework/ui/windows/WindowComponent';
import { WindowFactory } from '#framework/ui/windows/WindowFactory';
import { WindowManager } from '#framework/ui/windows/WindowManager';
import { WindowActionCondition } from '#game/values/conditions/WindowActionCondition';
import { CurrentWindowGetter } from '#game/values/getters/windowGetters';
import { WindowConfig } from '../WindowConfig';

declare module '#core/di/Services' {
  interface Services {
    CurrentWindowGetter: CurrentWindowGetter<WindowComponent>;
    NoCurrentWindow: ICondition;
  }
}

/** The windows, and the dim layer below them. */
export const windowServices = {
  BackdropManager: one(() => new BackdropManager()),
  ScreenLocker: one(
    ({ BackdropManager: backdropManager }) =>
      new BackdropScreenLocker({ backdropManager, spinner: 'resources/screen-locker/spinner' }),
  ),
  WindowManager: one(() => new WindowManager(new WindowFactory({ windows: WindowConfig }))),
  CurrentWindowGetter: fresh(({ WindowManager }) => new CurrentWindowGetter(WindowManager)),
  NoCurrentWindow: fresh(
    ({ WindowManager }) =>
      new WindowActionCondition({ windowManager: WindowManager, hasCurrentWindow: false }),
  ),
} satisfies ServiceTable;
