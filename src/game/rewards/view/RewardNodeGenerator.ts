import type { RewardEntry } from '#board/tasks/Task';
import { Sprite } from '#engine/drawing/Sprite';
import { seenIn } from '#engine/drawing/stage';
import type { Node } from '#engine/nodes/Node';
import { has, tree } from '#engine/scenes/tree';
import { fitFrame } from '#game/kit/pieces/pictures';
import { createIconManager } from '#game/player/icons/createIconManager';
import { shownKinds } from '../rewardKinds';

/** A reward, and the node that shows it. */
export interface ShownReward extends RewardEntry {
  readonly source?: Node;
}

export interface RewardNode {
  readonly node: Node;
  /** The reward that the node belongs to. */
  readonly reward: ShownReward;
}

export interface RewardNodeGeneratorOptions {
  /** The parent of the flying nodes. Without one, they are children of the node that shows the reward. */
  readonly getParent: () => Node | null;
  /** The drawing group. It is necessary for rewards that fly out of a window. */
  readonly nodeGroup?: string;
  /** Whether the pieces are as large as the picture of the reward. */
  readonly cloneSourceScale?: boolean;
}

declare module '#core/di/Services' {
  interface Services {
    RewardNodeGenerator: RewardNodeGenerator;
  }
}

const icons = createIconManager();
const SIZE = 62;

const FLYING = new Set(Object.entries(shownKinds).flatMap(([type, { flies }]) => (flies ? type : [])));

/** The number of pieces that fly for an amount. It grows more slowly than the amount: seven for a hundred. */
const countPieces = (amount: number): number => (amount > 0 ? Math.max(1, Math.ceil(Math.log2(amount))) : 0);

/** Creates the pieces that fly from a reward to its counter, invisible at first. */
export class RewardNodeGenerator {
  constructor(private readonly options: RewardNodeGeneratorOptions) {}

  generate(rewards: readonly ShownReward[]): RewardNode[] {
    const parent = this.options.getParent();
    return rewards
      .filter(({ type }) => FLYING.has(type))
      .flatMap((reward) =>
        Array.from({ length: countPieces(reward.amount ?? 1) }, () => ({
          node: this.#createNode(reward, parent ?? reward.source ?? null),
          reward,
        })),
      );
  }

  #createNode(reward: ShownReward, parent: Node | null): Node {
    const { nodeGroup, cloneSourceScale = false } = this.options;
    const { source } = reward;
    const frame = icons.create(reward);
    const node = tree('reward', { opacity: 0 });
    if (frame) {
      // A child, so that a trail can be drawn behind it.
      const picture = tree('picture', {}, has(Sprite));
      fitFrame(picture, frame, SIZE);
      node.setSize(picture.width, picture.height);
      node.addChild(picture);
    }
    parent?.addChild(node);
    if (nodeGroup !== undefined) node.group = nodeGroup;
    if (!source || !parent) return node;
    node.position = seenIn(parent, source);
    if (cloneSourceScale) {
      const [shown, own] = [source.worldScale(), parent.worldScale()];
      node.setScale(shown.x / own.x, shown.y / own.y);
    }
    return node;
  }
}
