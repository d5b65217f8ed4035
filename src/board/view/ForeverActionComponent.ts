import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import type { Tag } from '#engine/runs/Run';
import type { Step } from '#engine/runs/Step';
import { forever, seq, to, wait } from '#engine/runs/steps';

const { sineIn, sineOut } = easings;

interface ForeverAction {
  readonly tag: Tag;
  /** Returns the motion that is repeated, for a duration in seconds. */
  readonly round: (seconds: number) => Step;
  /** The properties that the node gets when the motion is stopped. */
  readonly rest: Partial<Node>;
}

const blinkDownTo = (opacity: number): ForeverAction => ({
  tag: 19,
  round: (seconds) => seq(to(seconds / 2, { opacity: 255 }, sineOut), to(seconds / 2, { opacity }, sineIn)),
  rest: { opacity: 255 },
});

const ForeverActions = {
  bounce: {
    tag: 18,
    round: (seconds) =>
      seq(to(seconds / 2, { scale: 1.04 }, sineOut), to(seconds / 2, { scale: 0.97 }, sineIn)),
    rest: { scale: 1 },
  },
  blink: blinkDownTo(160),
  autogeneratorBlink: blinkDownTo(60),
  fuelIconBlink: blinkDownTo(0),
  resourceBounce: {
    tag: 20,
    round: (seconds) => seq(to(seconds / 2, { scale: 1.08 }), to(seconds / 2, { scale: 1 }), wait(seconds)),
    rest: { scale: 1 },
  },
} satisfies Readonly<Record<string, ForeverAction>>;

/** Repeats motions of a node, such as blinking, until they are stopped. */
export class ForeverActionComponent extends Component {
  anims: readonly (keyof typeof ForeverActions)[] = [];

  /** `duration` is the time of one repetition in seconds. Motions that are already running continue. */
  runLoopAnim(duration: number): void {
    const { node } = this;
    if (!node.active) return;
    for (const name of this.anims) {
      const { tag, round } = ForeverActions[name];
      if (node.countRuns(tag) === 0) node.run(forever(round(duration)), tag);
    }
  }

  stopLoopAnim(): void {
    const { node } = this;
    for (const name of this.anims) {
      const { tag, rest } = ForeverActions[name];
      if (node.countRuns(tag) === 0) continue;
      node.stopRuns(tag);
      Object.assign(node, rest);
    }
  }
}
