import type { PopUpMessage } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { nodeOf } from '#board/view/nodeOf';
import type { Vec2 } from '#engine/geometry';
import { Layout } from '#engine/layout/Layout';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, par, seq, set, to, wait } from '#engine/runs/steps';
import { screen } from '#engine/screen';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { runtimeWords } from '#game/kit/pieces/texts';

const SHOW = 'show';
/** The smallest distance between a message and the edge of the screen. */
const MARGIN = 8;

/** A short message that rises over an item or a button, and fades. */
export class PopUpMessageViewComponent extends Component {
  /** The node over which messages without an item are shown. */
  holder: Node | null = null;
  #message = '';
  #place: Vec2 = { x: NaN, y: NaN };

  /** Shows the message, unless the same one is still visible in the same place. */
  show({ message, data }: PopUpMessage): void {
    const { node } = this;
    const place = this.#find(data);
    const isSame = message === this.#message && place.x === this.#place.x && place.y === this.#place.y;
    if (node.active && isSame) return;
    this.#message = message;
    this.#place = place;

    node.stopRuns(SHOW);
    Object.assign(node, { active: true, scale: 0, opacity: 0 });
    const { key, params } = runtimeWords(message);
    node.need(I18NLabel).setString(key, params);
    node.need(Layout).updateLayout();
    const most = Math.max(0, (screen.visible.width - node.width) / 2 - MARGIN);
    node.position = { x: Math.min(most, Math.max(-most, place.x)), y: place.y };
    const rise = par(
      to(0.25, { opacity: 255 }),
      to(0.25, { scale: 1 }),
      by(0.75, { y: 100 }, easings.cubicOut),
    );
    node.run(seq(rise, wait(0.35), to(0.4, { opacity: 0 }), set({ active: false })), SHOW);
  }

  #find(data: PopUpMessage['data']): Vec2 {
    const about = this.holder ?? (data && nodeOf(data.entity));
    return about && this.node.parent ? about.placeIn(this.node.parent) : { x: 0, y: 0 };
  }
}
