import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { BindPositionComponent } from '#game/kit/alignment/BindPositionComponent';
import { callout } from '#game/kit/pieces/callout';
import { row } from '#game/kit/pieces/layouts';
import { reward } from '#game/kit/pieces/pictures';
import type { Prize } from '#game/rewards/view/Prize';

const SIZE = 92;
const GAP = 18;

/** Shows the prizes above a button, until the player touches anything else. */
export class PrizeHintComponent extends Component {
  static override readonly requires = [BindPositionComponent];
  #button: Node | null = null;

  override onLoad(): void {
    this.node.parent?.on('touch-end', this.hide, this);
  }

  /** Closes the hint if the same button has opened it. */
  toggle(button: Node, prizes: readonly Prize[]): void {
    const isOpen = this.#button === button;
    this.hide();
    if (isOpen) return;
    this.#button = button;
    Object.assign(this.node.need(BindPositionComponent), { bindNode: button, offset: { x: 0, y: 30 } });
    // The buttons stand at the right edge of the screen, so the bubble reaches to the left.
    const aside = 20 - (prizes.length * (SIZE + GAP) - GAP) / 2;
    const things = prizes.map(({ picture, amount }) => reward(picture, { amount, size: SIZE }));
    const hint = callout({ aside }, row({ gap: GAP }, ...things));
    hint.child('bubble').on('touch-end', this.hide, this);
    this.node.addChild(hint);
    this.node.scale = 0;
    this.node.run(to(0.2, { scale: 1 }, easings.backOut));
  }

  hide(): void {
    this.#button = null;
    this.node.stopRuns();
    this.node.destroyChildren();
  }
}
