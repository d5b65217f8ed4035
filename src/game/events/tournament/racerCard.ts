import type { Node } from '#engine/nodes/Node';
import { picture } from '#engine/scenes/tree';
import { roundButton } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { icon, item } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text, type Words } from '#game/kit/pieces/texts';
import type { Prize } from '#game/rewards/view/Prize';

export interface Racer {
  /** The best player has place 1. */
  readonly place: number;
  readonly name: Words;
  readonly score: number;
  readonly isPlayer: boolean;
  /** The content of the chest for this place. Without any, there is no chest. */
  readonly rewards: readonly Prize[];
}

export const CARD = { width: 668, height: 116 };

const MEDALS = ['gold', 'silver', 'bronze'] as const;
const CHESTS = ['magic-chest-2', 'chest-2', 'chest-2'] as const;
const USUAL_CHEST = 'chest-1';

function placeMark({ place, isPlayer }: Racer): Node {
  const medal = MEDALS[place - 1];
  return medal
    ? picture(
        `rewards/medal-${medal}`,
        { x: -278, y: 3 },
        text(String(place), { size: 38, over: 'wood', y: -6 }),
      )
    : text(String(place), { size: 38, x: -278, y: 2, isQuiet: !isPlayer });
}

function chest({ place, rewards }: Racer, explain?: (button: Node) => unknown): readonly Node[] {
  if (rewards.length === 0) return [];
  const picture = item(CHESTS[place - 1] ?? USUAL_CHEST, 80, { x: 204, y: 4 });
  // The chests from the fourth place on are alike, so only the first of them gets a button that explains it.
  if (!explain || place > CHESTS.length + 1) return [picture];
  const info: Node = roundButton('info', { click: () => explain(info), size: 54, x: 288, y: 3 });
  return [picture, info];
}

/** The card of a player in the tournament, with their place and cups. `explain` shows the content of the chest. */
export function racerCard(
  racer: Racer,
  fields: Partial<Node> = {},
  explain?: (button: Node) => unknown,
): Node {
  const cups = racer.rewards.length > 0 ? 42 : 186;
  return card(
    racer.isPlayer ? 'green' : racer.place <= MEDALS.length ? 'gold' : 'cream',
    { ...fields, ...CARD },
    placeMark(racer),
    text(racer.name, { size: 34, x: -220, y: 2, anchorX: 0, width: cups + 180, height: 50, align: 'left' }),
    icon(signs.cup, 54, { x: cups, y: 3 }),
    text(String(racer.score), { size: 34, x: cups + 36, y: 2, anchorX: 0 }),
    ...chest(racer, explain),
  );
}
