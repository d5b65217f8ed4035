import { runAll } from '#core/runAll';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { TextKey } from '#framework/i18n/TextKeys';
import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import { WindowButtonEvent } from '../windows/WindowButtonEvent';
import type { HelpContent, HelpWindowLayoutComponent } from './helpWindowLayout';

/** The events that the only button of such a window can have. */
const { Click, Play, Shop, Accept } = WindowButtonEvent;
const answers = [Click, Play, Shop, Accept] as const;

type Needed = {
  readonly content: HelpWindowLayoutComponent;
  readonly footer: FooterWindowLayoutComponent<(typeof answers)[number]>;
};

interface Outcomes {
  /** The player has answered. */
  button: null;
}

export interface ShowHelpWindowActionOptions extends WindowActionOptions<Needed, Outcomes> {
  /** The key of the message, if it is not the one of the catalogue. */
  readonly text?: TextKey;
  /** The path of a picture for the message. */
  readonly image?: PicturePath;
  readonly page?: HelpContent['page'];
  /** Whether the answer closes the window. */
  readonly autoClose?: boolean;
  /** Whether the action waits for the answer. Otherwise it ends as soon as the window is open. */
  readonly waitButton?: boolean;
}

/** Shows a message with one button. */
export class ShowHelpWindowAction extends WindowAction<Needed, ShowHelpWindowActionOptions> {
  #answer!: () => void;
  readonly #answered = new Promise<void>((resolve) => (this.#answer = resolve));

  override async run(): Promise<void> {
    const window = await this.open();
    if (this.options.waitButton) await Promise.race([this.#answered, window.gone]);
  }

  protected override configureWindow(window: WindowWith<Needed>): void {
    const { text, image, page } = this.options;
    window
      .getLayout('content')
      .setContent({ ...(text && { text }), ...(image && { image }), ...(page && { page }) });
    for (const answer of answers) window.events.once(answer, () => this.#follow(window));
  }

  /** Closes the window even if the next action fails. */
  #follow(window: WindowWith<Needed>): Promise<void> {
    const { autoClose = true } = this.options;
    this.#answer();
    return runAll(
      () => this.options.caller.run('button'),
      () => autoClose && this.closeWindow(window),
    );
  }
}
