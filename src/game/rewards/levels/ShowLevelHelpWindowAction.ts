import type { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { WindowButtonEvent } from '#game/kit/windows/WindowButtonEvent';
import type { LevelContent } from './levelLayout';
import type { UserLevelMetaModule } from './UserLevelMetaModule';

type Needed = {
  readonly content: DrawnLayout<LevelContent>;
  readonly footer: FooterWindowLayoutComponent<'Click'>;
};

export interface ShowLevelHelpWindowOptions extends WindowActionOptions<Needed, { done: null }> {
  readonly userLevel: Pick<UserLevelMetaModule, 'getInfo'>;
}

/** Shows the progress to the next level. */
export class ShowLevelHelpWindowAction extends WindowAction<Needed, ShowLevelHelpWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    window.getLayout('content').setContent(this.options.userLevel.getInfo().current);
    window.events.once(WindowButtonEvent.Click, async () => {
      await this.closeWindow(window);
      await this.options.caller.run('done');
    });
  }
}
