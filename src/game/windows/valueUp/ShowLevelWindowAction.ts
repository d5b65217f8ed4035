import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { UserLevelMetaModule } from '../../levels/UserLevelMetaModule';
import type { DrawnLayout } from '../templates/drawnLayout';
import { WindowButtonEvent } from '../WindowButtonEvent';
import type { LevelContent } from './levelLayout';

type Needed = { readonly content: DrawnLayout<LevelContent> };

export interface ShowLevelWindowOptions extends WindowActionOptions<Needed> {
  readonly userLevel: Pick<UserLevelMetaModule, 'getInfo'>;
}

/** Shows the progress to the next level. */
export class ShowLevelWindowAction extends WindowAction<Needed, ShowLevelWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    window.getLayout('content').setContent(this.options.userLevel.getInfo().current);
    window.events.once(WindowButtonEvent.Click, () => this.closeWindow(window));
  }
}
