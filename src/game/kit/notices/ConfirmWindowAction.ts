import { runAll } from '#core/runAll';
import { inBackground } from '#framework/inBackground';
import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { itemPath } from '../pieces/itemPath';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import type { HelpWindowLayoutComponent } from './helpWindowLayout';

type Needed = {
  readonly content: HelpWindowLayoutComponent;
  readonly footer: FooterWindowLayoutComponent<'Accept' | 'Decline' | 'Download'>;
};

interface Outcomes {
  confirm: null;
}

export interface ConfirmWindowActionOptions extends WindowActionOptions<Needed, Outcomes> {
  /** The board item that the question is about. */
  readonly imageKey?: string;
  readonly acceptCallback?: () => unknown;
  readonly declineCallback?: () => unknown;
  /** Whether the window closes when the player confirms. */
  readonly autoClose?: boolean;
  /** Whether only the first answer counts. */
  readonly onceInput?: boolean;
}

/**
 * Asks the player for a confirmation, for example before something is lost. The action ends when the window has closed
 * for any reason.
 */
export class ConfirmWindowAction extends WindowAction<Needed, ConfirmWindowActionOptions> {
  #isAnswered = false;

  override async run(): Promise<void> {
    const window = await this.open();
    await window.gone;
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { imageKey, autoClose = true, acceptCallback, declineCallback } = this.options;
    if (imageKey) window.getLayout('content').setContent({ image: itemPath(imageKey) });
    // The window closes without waiting for the next action.
    const accept = () =>
      runAll(
        () => inBackground(this.options.caller.run('confirm')),
        () => inBackground(Promise.resolve(acceptCallback?.())),
        () => autoClose && this.closeWindow(window),
      );
    const decline = () =>
      runAll(
        () => inBackground(Promise.resolve(declineCallback?.())),
        () => this.closeWindow(window),
      );
    window.events.on(WindowButtonEvent.Accept, () => this.#answer(accept));
    window.events.on(WindowButtonEvent.Download, () => this.#answer(accept));
    window.events.on(WindowButtonEvent.Decline, () => this.#answer(decline));
  }

  async #answer(follow: () => Promise<void>): Promise<void> {
    if (this.#isAnswered) return;
    this.#isAnswered = this.options.onceInput ?? true;
    await follow();
  }
}
