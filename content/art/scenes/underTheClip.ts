import { closeUp } from '../../people/closeUp';
import { standing } from '../../people/figures';
import { small } from '../../people/strokes';
import { line, rect } from '../shapes';
import { arm, at, backdrop, glow, inLight, lantern, moon, scene, sea, stars } from './stage';

/** A drawing of a driver's cap and a moustache. */
const sketch = line(
  'M-34 -12 Q-38 -44 0 -46 Q38 -44 34 -12 M-36 -12 Q0 -26 36 -12 Q0 0 -36 -12 M-30 -23 h60 M-26 22 Q-12 8 0 18 Q12 8 26 22 M-13 2 v4 M13 2 v4 M-28 0 Q-30 44 0 46 Q30 44 28 0 M-8 32 q8 6 16 0',
  '#4a3a6a',
  4.5,
);

const list = [
  rect(-134, -150, 280, 400, 8, '#6a5060'),
  rect(-140, -158, 280, 400, 8, '#fff6e2'),
  '<rect x="-62" y="-146" width="124" height="126" rx="12" fill="#d99a5c" opacity=".45"/>',
  at(0, -82, 1.08, sketch),
  ...Array.from(
    { length: 5 },
    (_, i) =>
      line(`M-74 ${16 + i * 34} H${70 + ((i * 47) % 50)}`, '#c9b79e', 7) +
      line(`M-114 ${14 + i * 34} l8 9 l14 -18`, '#3f9a5a', 7),
  ),
].join('');

/** A list below a clip, which was written for a driver. */
export const underTheClip = scene(
  backdrop('#232c66', '#4a4a8c', '#8a70a4'),
  stars(30, 150) + moon(52, 52, 24),
  sea(216, '#4a5694', '#2a2f5c'),
  '<path d="M196 240 H400 V262 H186 Z" fill="#8a6a6a"/><path d="M190 258 H400 V268 H190 Z" fill="#5a4660"/>',
  glow(268, 40, 110, '#ffd27a', 0.9) + lantern(268, 4, 0.7),
  inLight(
    at(246, 252, -0.62, standing('garda'), 4) + at(280, 252, 0.62, standing('lott'), 4),
    '#d8a8b0',
    '#ffe6a0',
    [-2, 4],
  ),
  at(
    124,
    290,
    1.16,
    inLight(
      closeUp('radko', {
        turn: 1.8,
        tilt: 5,
        eyes: { x: 0.9, y: 0.4, high: 2.6 },
        brows: [1.4, 16],
        mouth: 'calm',
      }),
      '#f0ccc0',
      '#ffe6a0',
      [-5, 4],
    ),
  ),
  at(454, 190, 1, list, 7),
  small('paperclip@bronze', 532, 44, 104, 14),
  arm([640, 110], [572, 84], '#3fa39c', 'pinching-hand-light', -80),
);
