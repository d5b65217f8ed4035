import type { Picture, Pictures } from '../art/Picture';
import { palette } from '../palette';

/** The hills in the morning. Phones show only the middle, so the sky, the meadow and both sides can be cut off. */
const morning: Picture = {
  width: 1600,
  height: 1600,
  svg: [
    '<linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="#7cc8f0"/><stop offset=".4" stop-color="#c4e8f5"/><stop offset=".68" stop-color="#fdeccb"/></linearGradient>',
    '<rect width="1600" height="1600" fill="url(#sky)"/>',
    '<path d="M0 1020 Q240 1213 440 1080 Q620 960 840 1060 T1160 1020 Q1230 922 1600 1040 V1600 H0 Z" fill="#b5dd8a"/>',
    // The house is on the middle hill.
    '<path d="M0 1180 C260 1250 430 1036 800 1030 C1170 1036 1340 1250 1600 1160 V1600 H0 Z" fill="#93cd66"/>',
    `<path d="M0 1290 Q240 1403 440 1330 Q660 1250 860 1320 T1160 1290 Q1240 1210 1600 1320 V1600 H0 Z" fill="${palette.green}"/>`,
  ].join(''),
};

export const pictures: Pictures = { 'start/background': morning };

/** The picture has soft shapes and few edges, so one pixel for each unit is enough. */
export const resolution = 1;
