import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { inTurn } from '#core/inTurn';
import type { TextKey } from '#framework/i18n/TextKeys';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { itemPath } from '../pieces/itemPath';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import type { HelpWindowLayoutComponent } from './helpWindowLayout';

type Needed = {
  readonly content: HelpWindowLayoutComponent;
  readonly footer: FooterWindowLayoutComponent<'Accept' | 'Decline'>;
};

/** What follows from the window. */
interface Outcomes {
  confirm: null;
}

export interface ConfirmWindowActionOptions extends WindowActionOptions<Needed, Outcomes> {
  /** Key of the question. */
  readonly text: TextKey;
  /** The board item that it is about. */
  readonly imageKey?: string;
  readonly acceptCallback?: () => unknown;
}

/** Asks the player before something is lost. */
export class ConfirmWindowAction extends WindowAction<Needed, ConfirmWindowActionOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { text, imageKey, acceptCallback } = this.options;
    window.getLayout('content').setContent({ text, ...(imageKey && { image: itemPath(imageKey) }) });
    window.events.once(WindowButtonEvent.Accept, () =>
      inTurn(
        () => this.options.caller.run('confirm'),
        () => acceptCallback?.(),
        () => this.closeWindow(window),
      ),
    );
    window.events.once(WindowButtonEvent.Decline, () => this.closeWindow(window));
  }
}
