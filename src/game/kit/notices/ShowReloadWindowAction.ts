import { bundles } from '#engine/assets/bundles';
import { hasCome } from '#engine/assets/sheets';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { reloadPanel, type ReloadReason } from './reloadPanel';
import { ShowHelpWindowAction, type ShowHelpWindowActionOptions } from './ShowHelpWindowAction';

export interface ShowReloadWindowActionOptions extends ShowHelpWindowActionOptions {
  /** Shown instead of the window until the pictures of windows are loaded. */
  readonly panel: ReloadReason;
}

/** The panel that is visible now. Later errors do not open another one. */
let shown: Node | null = null;

/** Tells the player why the game cannot continue. */
export class ShowReloadWindowAction extends ShowHelpWindowAction {
  constructor(protected override readonly options: ShowReloadWindowActionOptions) {
    super(options);
  }

  override async run(): Promise<void> {
    const wall = bundles.get('windows')?.get('wall', 'texture');
    if (wall && hasCome(wall)) return super.run();
    if (shown?.isValid) return;
    shown = reloadPanel(this.options.panel);
    scenes.keep(shown);
  }
}
