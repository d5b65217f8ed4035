import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, par, seq, set, to, wait } from '#engine/runs/steps';

const { quintOut } = easings;

/** A disc of light with rays, which grow once and fade. */
export class GlowAnimationViewComponent extends Component {
  duration = 0.46;
  round!: Node;
  rays!: Node;

  override onLoad(): void {
    this.round.active = this.rays.active = false;
  }

  /** Resolves when the light has faded. */
  async run({ needRotation = false } = {}): Promise<void> {
    const { duration, round, rays } = this;
    const fade = seq(wait(0.35 * duration), to(0.65 * duration, { opacity: 0 }));
    const open = (node: Node, scale: number, angle: number) => {
      Object.assign(node, { active: true, scale: 0, opacity: 255 });
      const turn = by(duration, { angle });
      const burst = par(to(duration, { scale }, quintOut), fade, turn);
      return node.run(seq(burst, set({ active: false }))).done;
    };
    await Promise.all([open(round, 1, 0), open(rays, 0.75, needRotation ? 40 : 0)]);
  }
}
