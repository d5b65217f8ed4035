import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { inTurn } from '#core/inTurn';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { TextKey } from '#framework/i18n/TextKeys';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import type { HelpWindowLayoutComponent } from './helpWindowLayout';

type Needed = {
  readonly content: HelpWindowLayoutComponent;
  readonly footer: FooterWindowLayoutComponent<'Click'>;
};

/** What follows from the window. */
interface Outcomes {
  /** The player has answered. */
  button: null;
}

export interface ShowHelpWindowActionOptions extends WindowActionOptions<Needed, Outcomes> {
  /** Key of the message, if it is another one than in the catalogue. */
  readonly text?: TextKey;
  /** Path of the picture that goes with it. */
  readonly image?: PicturePath;
  /** Whether the answer closes the window. */
  readonly autoClose?: boolean;
  /** Whether the action waits for the answer. Otherwise it ends when the window is open. */
  readonly waitButton?: boolean;
}

/** Shows a message with one button. */
export class ShowHelpWindowAction extends WindowAction<Needed, ShowHelpWindowActionOptions> {
  #answer = Promise.resolve();

  override async run(): Promise<void> {
    await super.run();
    if (this.options.waitButton) await this.#answer;
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    this.setContent(window);
    this.#answer = new Promise((resolve) => {
      window.events.once(WindowButtonEvent.Click, () => {
        resolve();
        return this.#follow(window);
      });
    });
  }

  protected setContent(window: WindowWith<Needed>): void {
    const { text, image } = this.options;
    if (text) window.getLayout('content').setContent({ text, image });
  }

  /** The window closes even if what follows fails. */
  #follow(window: WindowWith<Needed>): Promise<void> {
    const { autoClose = true } = this.options;
    return inTurn(
      () => this.options.caller.run('button'),
      () => autoClose && this.closeWindow(window),
    );
  }
}
