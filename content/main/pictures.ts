import { emoji } from '../art/emoji';
import type { Picture, Pictures } from '../art/Picture';
import { palette } from '../palette';

const put = (words: string, x: number, y: number, size: number): string =>
  `<g transform="translate(${x} ${y})">${emoji(words, size).svg}</g>`;

const cloud = (x: number, y: number, scale: number): string =>
  `<g transform="translate(${x} ${y}) scale(${scale})" fill="${palette.white}" opacity=".8"><circle cx="40" cy="50" r="30"/><circle cx="80" cy="36" r="38"/><circle cx="120" cy="52" r="28"/><rect x="30" y="44" width="100" height="36" rx="18"/></g>`;

/** A morning over the hills; it covers the tallest phones, so sky and meadow may be cut off. */
const morning: Picture = {
  width: 720,
  height: 1600,
  svg: [
    '<linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="#7cc8f0"/><stop offset=".65" stop-color="#fdeccb"/></linearGradient>',
    '<rect width="720" height="1600" fill="url(#sky)"/>',
    cloud(60, 240, 1.3) + cloud(460, 160, 1.1) + cloud(360, 420, 0.9),
    '<path d="M0 1080 Q180 960 400 1060 T720 1020 V1600 H0 Z" fill="#b5dd8a"/>',
    put('deciduous-tree', 90, 900, 150) + put('evergreen-tree', 530, 965, 130),
    '<path d="M0 1180 Q260 1080 460 1160 T720 1140 V1600 H0 Z" fill="#93cd66"/>',
    put('house-with-garden', 230, 930, 260) + put('sunflower', 90, 1160, 80) + put('tulip', 560, 1190, 70),
    `<path d="M0 1330 Q220 1250 420 1320 T720 1290 V1600 H0 Z" fill="${palette.green}"/>`,
  ].join(''),
};

export const pictures: Pictures = { 'start/background': morning };

/** Soft shapes and few edges: one pixel a unit is enough. */
export const resolution = 1;
