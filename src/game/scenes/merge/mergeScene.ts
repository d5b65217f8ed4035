import { Canvas } from '#engine/drawing/Canvas';
import type { Node } from '#engine/nodes/Node';
import { defineScene } from '#engine/scenes/scenes';
import { has, picture, tree } from '#engine/scenes/tree';
import { button } from '../../kit/buttons';
import { text } from '../../kit/texts';
import { COLUMNS, grid, ROWS } from '../board/grid';
import { plan } from '../board/plan';
import { TurningDesign } from '../board/TurningDesign';
import { Veranda } from '../board/Veranda';
import { windowLayers } from '../../windows/stack/layers';
import { MergeSceneComponent } from './MergeSceneComponent';

/** Stands on the board until there is something to merge. */
const sign = (): Node =>
  picture(
    'resources/common/panel',
    { name: 'sign', width: 620, height: 250 },
    text('The board is still being built.', { size: 34, y: 60 }),
    button('To the gallery', { click: () => location.assign('/gallery'), y: -34 }),
  );

function build(): Node {
  const veranda = new Veranda();
  const board = grid('. '.repeat(COLUMNS * ROWS)).node;
  board.addChild(sign());
  const widgets = tree('widgets', { y: 46 });
  const events = tree('events', { y: -46 });
  const side = tree('side', {}, widgets, events);
  const holders = [widgets, events].map((node) => ({ key: node.name, node }));
  const canvas = tree(
    'Canvas',
    {},
    has(Canvas, { fitWidth: true, fitHeight: true }),
    has(TurningDesign),
    has(MergeSceneComponent, { holders }),
    veranda.wall,
    veranda.front,
    board,
    side,
    ...windowLayers(),
  );
  canvas.on('size', () => {
    const places = plan(canvas);
    veranda.arrange(canvas, places);
    board.position = places.board;
    side.position = places.widgets;
  });
  return tree('Merge', {}, canvas);
}

defineScene('Merge', build, ['resources/common', 'board', 'merge/images/board', 'windows']);
