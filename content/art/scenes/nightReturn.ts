import type { Guest } from '../../people/cast';
import { closeUp } from '../../people/closeUp';
import { standing } from '../../people/figures';
import { small } from '../../people/strokes';
import { townOutfits } from '../../people/townOutfits';
import { at, backdrop, glow, house, inLight, moon, scene, stars } from './stage';

const moonlit = (svg: string): string => inLight(svg, '#c0bdf0', '#f0f4ff', [4, 3]);

/** These people are close to the gate. */
const AHEAD: readonly Guest[] = ['captain', 'teacher', 'mechanic', 'fisher'];

/** The people of the town return the things that they borrowed, at night. */
export const nightReturn = scene(
  backdrop('#232c66', '#4a4f96', '#8a78b4'),
  stars(34, 130) + moon(62, 58, 32),
  '<path d="M-10 230 Q60 130 200 116 Q330 96 420 130 T620 150 V360 H-10 Z" fill="#3f6a72"/>',
  '<path d="M250 360 Q330 230 270 190 Q250 170 290 146 H312 Q284 172 318 192 Q410 240 370 360 Z" fill="#a99bb8"/>',
  moonlit(
    house(300, 128, 190) +
      AHEAD.map((who, i) =>
        at(262 + i * 22, 170 + i * 13, 0.3 + i * 0.05, standing(who, townOutfits[who].carried)),
      ).join(''),
  ),
  glow(292, 150, 60, '#ffc463', 0.7),
  moonlit(
    at(
      158,
      292,
      1.02,
      closeUp('baker', { turn: 2.2, tilt: 5, eyes: { x: 0.9 }, brows: [1.4, 6], mouth: 'round' }),
    ) +
      small('index-pointing-up-medium', 178, 268, 78, -6) +
      small('goose', 52, 280, 170),
  ),
  moonlit(
    at(
      470,
      304,
      0.98,
      closeUp(
        'painter',
        { turn: -1.6, tilt: -3, eyes: { x: 0.2, y: -0.9, high: 2.6 }, mouth: 'ee' },
        { hat: 'none' },
      ),
    ) +
      small('fish@gold', 448, 56, 100, 72) +
      small('bathtub', 470, 112, 250) +
      small('raised-back-of-hand-medium', 376, 176, 70) +
      small('raised-hand-medium', 566, 176, 70),
  ),
  moonlit(
    at(
      318,
      316,
      0.86,
      closeUp('girl', { turn: -1, tilt: -4, eyes: { x: -0.9, high: 2.7 }, mouth: 'calm', brows: [1, 4] }),
    ) +
      small('alarm-clock', 316, 344, 92) +
      small('raised-fist-light', 272, 350, 52, 24) +
      small('raised-fist-light', 360, 350, 52, -24),
  ),
);
