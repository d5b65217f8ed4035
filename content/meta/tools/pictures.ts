import { emoji } from '../../art/emoji';
import { star } from '../../art/interface';
import type { Picture, Pictures } from '../../art/Picture';
import { shadowed } from '../../art/shapes';
import { wateringCan } from '../../art/things/garden';
import { palette } from '../../palette';

const square = (size: number, svg: string): Picture => ({ width: size, height: size, svg });

const held = (picture: Picture): Picture => ({
  ...picture,
  svg: shadowed(picture.svg, { drop: 3, blur: 3, strength: 0.4 }),
});

/** A paint roller that is held at its lower end. */
const roller = square(
  150,
  `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path d="M75 146 V96 Q75 82 90 82 H122 Q134 82 134 70 V40" stroke="#8f8579" stroke-width="8"/><path d="M75 144 V112" stroke="${palette.red}" stroke-width="19"/></g><rect x="14" y="20" width="112" height="42" rx="17" fill="${palette.woodDark}"/><rect x="14" y="18" width="112" height="40" rx="17" fill="${palette.cream}"/><rect x="14" y="40" width="112" height="18" rx="9" fill="${palette.caramel}" opacity=".6"/>`,
);

const cloud = square(
  96,
  `<g fill="#c9b08a"><circle cx="34" cy="56" r="24"/><circle cx="62" cy="58" r="22"/><circle cx="48" cy="38" r="24"/></g><g fill="${palette.cream}"><circle cx="33" cy="51" r="21"/><circle cx="61" cy="53" r="19"/><circle cx="47" cy="35" r="21"/></g>`,
);

const bubble = square(
  48,
  `<circle cx="24" cy="24" r="21" fill="#dff5ff" fill-opacity=".75" stroke="#8fd0ee" stroke-width="2.5"/><ellipse cx="17" cy="15" rx="6" ry="4" fill="#fff" transform="rotate(-35 17 15)"/>`,
);

/** The effects on the map while an object changes, such as tools and stars. */
export const pictures: Pictures = {
  hammer: held(emoji('hammer', 150)),
  saw: held(emoji('carpentry-saw', 150)),
  brush: held(emoji('paintbrush', 150)),
  roller: held(roller),
  can: held(wateringCan),
  sponge: held(emoji('sponge', 120)),
  bubble,
  cloud,
  drop: emoji('droplet', 40),
  leaf: emoji('fallen-leaf', 64),
  'leaf-green': emoji('leaf-fluttering-in-wind', 64),
  wood: emoji('wood', 64),
  brick: emoji('brick', 56),
  tin: emoji('canned-food', 56),
  star: star('gold'),
};
