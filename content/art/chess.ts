import { palette } from '../palette';
import type { Picture } from './Picture';
import { rect } from './shapes';

const SIZE = 96;

/** What stands on the common foot of each piece, and how high the piece is. */
const HEADS = {
  pawn: '<circle cx="48" cy="38" r="14"/>',
  knight:
    '<path d="M36 62 Q34 50 44 42 L32 45 Q26 45 26 38 L42 20 L44 11 L51 18 Q68 22 66 44 Q65 54 60 62 Z"/><circle cx="45" cy="28" r="2.6" fill="#5b3a29"/>',
  bishop:
    '<path d="M48 10 Q66 28 60 44 Q56 50 48 50 Q40 50 36 44 Q30 28 48 10 Z"/><circle cx="48" cy="9" r="5"/>',
  rook: '<path d="M29 14 H38 V20 H43.5 V14 H52.5 V20 H58 V14 H67 V32 Q67 38 60 38 H36 Q29 38 29 32 Z"/>',
  queen:
    '<path d="M24 18 L35 30 L39 13 L48 28 L57 13 L61 30 L72 18 L63 44 H33 Z"/><circle cx="24" cy="16" r="4.5"/><circle cx="39" cy="11" r="4.5"/><circle cx="57" cy="11" r="4.5"/><circle cx="72" cy="16" r="4.5"/>',
  king: '<path d="M45 4 H51 V10 H57 V16 H51 V23 H45 V16 H39 V10 H45 Z"/><path d="M48 24 Q74 14 70 32 Q68 40 62 46 H34 Q28 40 26 32 Q22 14 48 24 Z"/>',
} as const;

export type ChessPiece = keyof typeof HEADS;

export function chessPiece(piece: ChessPiece): Picture {
  const wood = `<linearGradient id="piece" x1="0" x2="1"><stop offset="0" stop-color="${palette.cream}"/><stop offset=".45" stop-color="#efc98f"/><stop offset="1" stop-color="${palette.wood}"/></linearGradient>`;
  const foot =
    '<path d="M40 44 H56 Q56 62 66 72 H30 Q40 62 40 44 Z"/>' +
    '<rect x="34" y="44" width="28" height="7" rx="3.5"/><rect x="24" y="70" width="48" height="9" rx="4.5"/><rect x="19" y="78" width="58" height="13" rx="6"/>';
  const svg = `${wood}<g fill="url(#piece)" stroke="${palette.woodDark}" stroke-width="2.4" stroke-linejoin="round">${foot}${HEADS[piece]}</g>`;
  return { width: SIZE, height: SIZE, svg };
}

/** A board of `squares` by `squares`. */
export function chessBoard(squares: number): Picture {
  const size = 68 / squares;
  const dark = Array.from(
    { length: squares * squares },
    (_, i) => [i % squares, Math.floor(i / squares)] as const,
  )
    .filter(([x, y]) => (x + y) % 2 === 1)
    .map(([x, y]) => rect(14 + x * size, 11 + y * size, size, size, 0, palette.wood));
  const svg = [
    rect(5, 6, 86, 84, 10, palette.woodDark),
    rect(5, 3, 86, 82, 10, '#a8693c'),
    rect(14, 11, 68, 68, 2, palette.cream),
    ...dark,
  ];
  return { width: SIZE, height: SIZE, svg: svg.join('') };
}
