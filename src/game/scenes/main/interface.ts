import type { Vec2 } from '#engine/geometry';
import type { AlignRules } from '#engine/layout/align';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, tree } from '#engine/scenes/tree';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { ignoresDoubleTaps } from '#game/kit/buttons/DoubleTapFilter';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { pictureButton } from '#game/kit/pieces/buttons';
import { covering } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import type { PlayerCounters } from '#game/player/counters/playerCounters';
import { CallToBoard } from './CallToBoard';
import { houseProgress, PROGRESS_WIDTH } from './HouseProgress';

/** A part of the interface at an edge of the screen. It slides out over this edge when it is hidden. */
function atEdge(name: string, size: [number, number], rules: AlignRules, direction: Vec2, ...parts: Node[]) {
  const [width, height] = size;
  return tree(
    name,
    { width, height },
    aligned(rules),
    has(UIAnimationComponent, { type: 'moveOut', easing: 'sine', duration: 0.35, direction }),
    has(LateTapFilter),
    ...parts,
  );
}

const UP: Vec2 = { x: 0, y: 2 };
const DOWN: Vec2 = { x: 0, y: -1.5 };

/** The button to the board. */
function play(): Node {
  const button = pictureButton(
    icon('resources/common/board', 142, { y: 14 }, has(CallToBoard)),
    { name: 'play-button', face: 'green', width: 184, height: 188 },
    text({ key: 'toBoard' }, { size: 34, over: 'green', y: -66 }),
    has(ButtonActionComponent, { action: 'LoadMergeScene' }),
    ignoresDoubleTaps,
    has(EventComponent, { sender: 'merge' }),
    has(TargetComponent, { key: 'play' }),
  );
  return atEdge('play', [184, 188], { right: 18, bottom: 34 }, DOWN, button);
}

/** The button that stays when a story has hidden the rest of the interface, so that the player can go to the board. */
export function forceButtons(): Node {
  const button = play();
  const animation = button.need(UIAnimationComponent);
  animation.hideOnLoad = true;
  return tree('force-buttons', {}, covering, button, has(UIController, { uiElements: [animation] }));
}

/** The interface around the map: counters at the top, and buttons at the bottom, where thumbs can reach them. */
export function houseInterface({ level, counters }: PlayerCounters, widgets: Node): Node {
  const parts = [
    atEdge('level-place', [140, 88], { left: 10, top: 42 }, UP, level),
    atEdge('counters-place', [546, 88], { right: 10, top: 42 }, UP, counters),
    atEdge('day', [PROGRESS_WIDTH, 80], { left: 18, bottom: 34 }, DOWN, houseProgress({})),
    play(),
  ];
  const uiElements = parts.map((part) => part.need(UIAnimationComponent));
  return tree('ui-meta', {}, covering, ...parts, widgets, has(UIController, { uiElements }));
}
