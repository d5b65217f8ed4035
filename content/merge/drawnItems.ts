import { chessBoard, chessPiece } from '../art/chess';
import { boardBox, chest, crate } from '../art/containers';
import { emoji } from '../art/emoji';
import type { Picture } from '../art/Picture';
import { onTop } from '../art/shapes';

const withBadge = (base: Picture, badge: string): Picture =>
  onTop(base, { picture: emoji(badge), x: 46, y: 46, scale: 0.5 });

/** Item families that no emoji shows, from level 1 on. */
export const drawnItems: Record<string, Picture[]> = {
  box: [boardBox(0), boardBox(1), boardBox(2)],

  chest: [chest({ face: 'wood', trim: 'grey' }), chest({ face: 'wood', trim: 'gold' })],
  'open-chest': [
    chest({ face: 'wood', trim: 'grey', open: true }),
    chest({ face: 'wood', trim: 'gold', open: true }),
  ],
  'magic-chest': [chest({ face: 'purple', trim: 'grey' }), chest({ face: 'purple', trim: 'gold' })],
  'open-magic-chest': [
    chest({ face: 'purple', trim: 'grey', open: true }),
    chest({ face: 'purple', trim: 'gold', open: true }),
  ],
  'daily-case': [crate('green', 'sun'), crate('blue', 'star'), crate('purple', 'crown')],
  'energy-box': [crate('gold', 'high-voltage')],
  'money-case': [withBadge(emoji('briefcase'), 'coin')],
  'ruby-chest': [withBadge(chest({ face: 'red', trim: 'gold' }), 'gem-stone@130')],

  'choice-item-box': [crate('sand', 'red-question-mark')],
  'improved-choice-item-box': [crate('orange', 'red-question-mark')],
  'magic-choice-item-box': [crate('purple', 'red-question-mark')],
  'improved-magic-choice-item-box': [crate('purple', 'magic-wand')],
  'choice-chest': [withBadge(chest({ face: 'blue', trim: 'grey' }), 'red-question-mark')],
  'magic-choice-chest': [withBadge(chest({ face: 'purple', trim: 'gold' }), 'red-question-mark')],

  'shipping-item-box': [crate('wood', 'ring')],
  'sculpt-item-box': [crate('grey', 'hammer')],
  'paint-item-box': [crate('red', 'artist-palette')],
  'garden-item-box': [crate('green', 'seedling')],
  'fridge-item-box': [crate('blue', 'croissant')],
  'diving-item-box': [crate('blue', 'diving-mask')],
  'souvenir-item-box': [crate('red', 'balloon')],

  'souvenir-chess': [
    chessBoard(2),
    chessBoard(4),
    chessBoard(6),
    onTop(chessBoard(6), { picture: chessPiece('pawn'), x: 24, y: 20, scale: 0.5 }),
    onTop(
      chessBoard(6),
      { picture: chessPiece('king'), x: 4, y: 4, scale: 0.62 },
      { picture: chessPiece('queen'), x: 36, y: 22, scale: 0.62 },
    ),
  ],
  'souvenir-pieces': (['pawn', 'knight', 'bishop', 'rook', 'queen', 'king'] as const).map(chessPiece),
};
