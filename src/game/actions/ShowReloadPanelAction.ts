import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { Action } from '#framework/actions/Action';
import { reloadPanel, type ReloadReason } from '../windows/reloadPanel';

/** The one that the player sees: whatever else goes wrong behind it, one is enough. */
let shown: Node | null = null;

/** Tells the player why the game cannot go on, above everything else. */
export class ShowReloadPanelAction extends Action {
  constructor(private readonly reason: ReloadReason) {
    super();
  }

  override async run(): Promise<void> {
    if (shown?.isValid) return;
    shown = reloadPanel(this.reason);
    scenes.keep(shown);
  }
}
