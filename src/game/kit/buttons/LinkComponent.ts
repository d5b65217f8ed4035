import { Component } from '#engine/nodes/Component';
import { system } from '#system/system';

/** Opens a page in the browser, within the touch: later, the browser would take it for a pop-up. */
export class LinkComponent extends Component {
  url = '';

  override start(): void {
    this.node.on('touch-end', () => system.openUrl(this.url), this);
  }
}
