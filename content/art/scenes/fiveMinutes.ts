import { closeUp } from '../../people/closeUp';
import { small } from '../../people/strokes';
import { line } from '../shapes';
import { lemonade } from './glasses';
import { arm, at, backdrop, glow, scene, sea } from './stage';

const rain = Array.from({ length: 44 }, (_, i) =>
  line(`M${(i * 67) % 620} ${(i * 53) % 360} l-6 20`, '#eef8ff', 2),
).join('');

/** A black umbrella, which is open. */
const umbrella =
  '<path d="M-250 30 Q-236 -104 0 -112 Q236 -104 250 30 Q212 -2 168 24 Q128 -10 84 20 Q42 -10 0 20 Q-42 -10 -84 20 Q-128 -10 -168 24 Q-212 -2 -250 30 Z" fill="#453a54"/>' +
  '<path d="M-168 24 Q-130 -90 0 -112 Q-70 -80 -84 20 Q-128 -10 -168 24 Z M84 20 Q70 -80 0 -112 Q130 -90 168 24 Q128 -10 84 20 Z" fill="#5a4d6c"/>' +
  line('M-168 24 Q-130 -90 0 -112 Q130 -90 168 24 M-84 20 Q-70 -80 0 -112 Q70 -80 84 20', '#7d6f92', 3);

/** Two people look at the sea. */
export const fiveMinutes = scene(
  backdrop('#8aa4c0', '#c9d6de', '#ffe2b0'),
  glow(520, 200, 150, '#fff1c0', 0.9),
  sea(206, '#7fb0c4', '#4a7490'),
  small('ferry', 574, 186, 70),
  rain,
  line('M302 60 V300', '#a86a3c', 11),
  at(
    186,
    292,
    1.02,
    closeUp('dorotea', { turn: 2, tilt: 6, eyes: { x: 0.9, high: 2.1 }, brows: [1, 8], mouth: 'smile' }),
  ),
  at(424, 288, 1.02, closeUp('radko', { turn: -1.8, tilt: -5, eyes: 'joy', brows: [1, 8], mouth: 'smile' })),
  at(302, 72, 1.12, umbrella),
  arm([356, 390], [308, 306], '#f3ece0', 'raised-fist-light', 74),
  lemonade(88, 336, 0.56, 4),
  arm([150, 420], [104, 332], '#a987e8', 'raised-fist-light', 66),
);
