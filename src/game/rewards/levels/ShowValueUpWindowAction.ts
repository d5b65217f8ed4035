import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import type { ValueUpContent } from './valueUpLayout';

type Needed = { readonly content: DrawnLayout<ValueUpContent, 'occasion'> };

export interface ShowValueUpWindowOptions extends WindowActionOptions<Needed> {
  /** Returns the new value, such as the level, and the rewards for it. */
  readonly getContent: () => Omit<ValueUpContent, 'occasion'>;
  readonly playFanfare: () => void;
}

export class ShowValueUpWindowAction extends WindowAction<Needed, ShowValueUpWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    window.getLayout('content').setContent(this.options.getContent());
    this.options.playFanfare();
  }
}
