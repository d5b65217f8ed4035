import { Component } from '#engine/nodes/Component';
import { system } from '#system/system';

/** Opens a web page during the touch itself. Browsers block pages that open later as pop-ups. */
export class LinkComponent extends Component {
  url = '';

  override start(): void {
    this.node.on('touch-end', () => system.openUrl(this.url), this);
  }
}
