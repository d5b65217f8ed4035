import type { PicturePath } from '#engine/assets/PicturePaths';
import { ScrollView } from '#engine/controls/ScrollView';
import { TouchBlocker } from '#engine/input/TouchBlocker';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { bar } from '#game/kit/pieces/bars';
import { column, covering, scrolling } from '#game/kit/pieces/layouts';
import { icon, tiled } from '#game/kit/pieces/pictures';
import { signs } from '#game/kit/pieces/signs';
import { text } from '#game/kit/pieces/texts';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { OwnPlaceComponent } from './OwnPlaceComponent';
import { PrizeHintComponent } from './PrizeHintComponent';
import { CARD, type Racer, racerCard } from './racerCard';

/** A goal that does not depend on what the other players do. */
export interface CupGoal {
  readonly cups: number;
  /** The position of the goal on the progress bar, from 0 to 1. */
  readonly progress: number;
  readonly chests: readonly { readonly at: number; readonly picture: PicturePath }[];
}

export interface LeaderboardContent {
  /** The best player is the first one. */
  readonly racers: readonly Racer[];
  readonly goal: CupGoal | null;
}

const BAR = 560;
/** The height of the awning's picture. Without a goal, the upper part of the awning is hidden. */
const AWNING = 298;

const goalBar = ({ cups, progress, chests }: CupGoal): Node =>
  bar(
    progress,
    { words: `${Math.round(cups * progress)}/${cups}`, face: 'gold', width: BAR, y: -212 },
    ...chests.map(({ at, picture: path }) =>
      tree(
        'chest',
        { x: (at - 0.5) * BAR, y: 4 },
        picture('resources/common/badge-gold', { width: 84, height: 86 }),
        icon(path, 56),
        ...(at <= progress ? [icon(signs.tick, 40, { x: 28, y: -28 })] : []),
      ),
    ),
  );

const top = (goal: CupGoal | null): Node =>
  tree(
    'top',
    { width: 720, height: 0 },
    aligned({ top: 0, centerX: 0 }),
    picture(
      'windows/scroll-gold',
      { width: 500, y: -81 },
      text(
        { key: 'meta.events.tournament.title' },
        { size: 50, over: 'gold', y: 12, width: 300, height: 66 },
      ),
    ),
    ...(goal ? [goalBar(goal)] : []),
  );

/** Keeps the player's own row visible. */
function ownPlace(racer: Racer, row: Node, explain: (button: Node) => unknown): Node {
  const copy = racerCard(racer, { y: 8 }, explain);
  return tree(
    'own-place',
    { width: 720, height: 150 },
    aligned({ bottom: 0, centerX: 0 }),
    picture('windows/drawer', { width: 760, height: 220, y: -32 }),
    copy,
    has(OwnPlaceComponent, { row, copy }),
  );
}

/** The list of all players in the tournament, by rank. */
export const leaderboardLayout = drawnLayout<LeaderboardContent, 'goal'>(
  'windows/layouts/tournament/leaderboard',
  ({ racers, goal }) => {
    const hint = tree('hint', { zIndex: 1 }).addComponent(PrizeHintComponent);
    const explain = (racer: Racer) => (button: Node) => hint.toggle(button, racer.rewards);
    const rows = racers.map((racer) => racerCard(racer, {}, explain(racer)));
    const list = column(
      { gap: 10, width: CARD.width },
      tree('space', { width: 2, height: 34 }),
      ...rows,
      tree('space', { width: 2, height: 15 }),
    );
    const awning = goal ? AWNING : 170;
    const view = scrolling(list, aligned({ top: awning - 36, bottom: 0, centerX: 0 }));
    view.need(ScrollView).scrolled.push(() => hint.hide());
    const own = racers.findIndex(({ isPlayer }) => isPlayer);
    return [
      tiled('windows/wallpaper', {}, covering),
      view,
      tiled(
        'windows/awning-purple',
        { height: AWNING },
        aligned({ left: 0, right: 0, top: awning - AWNING }),
      ),
      top(goal),
      ...(own < 0 ? [] : [ownPlace(racers[own]!, rows[own]!, explain(racers[own]!))]),
      hint.node,
    ];
  },
  () => tree('leaderboard', {}, covering, has(TouchBlocker)),
);
