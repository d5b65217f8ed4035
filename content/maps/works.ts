import type { AnimationType, Properties } from './MapDocuments';

/** How a task changes its object: the tool, and the motions of the old and the new look. */
export interface Work extends Pick<Properties, 'onStateEnter' | 'onStateExit'> {
  readonly tool: AnimationType;
  /** Whether the effect spreads around its place, like clouds or stars. Other tools stand on their place. */
  readonly isSpread?: boolean;
}

const built: Work = { tool: 'Hammer', onStateExit: 'Gravity', onStateEnter: 'Gravity' };
const painted: Work = { tool: 'PaintBrush', onStateExit: 'Visibility', onStateEnter: 'VisibilityShineStars' };
const papered: Work = { ...built, tool: 'PaintRoller' };
const washed: Work = { ...painted, tool: 'Cleaning' };
const swept: Work = { ...painted, tool: 'Dust', isSpread: true };
const planted: Work = { tool: 'Watering', onStateExit: 'Visibility', onStateEnter: 'ScaleVertical' };
const lit: Work = { ...painted, tool: 'StarShine', isSpread: true };

/** The kind of work by the last word of the object's name. All other objects are built. */
const works = new Map<string, Work>(
  [
    [painted, 'bench posts rail huts hives mural'],
    [papered, 'walls ceiling'],
    [
      washed,
      'sign fountain steps windows window glass panes benches sink tiles floor jars paws lens glasses cup taxi',
    ],
    [
      swept,
      'leaves puddle path webs dust sand seaweed weeds nettles moss corner circle letterbox sheets ivy rug cloth crates gutters road',
    ],
    [
      planted,
      'hedge tree trees verge bush doggoBush roses lavender pots beds herbs vine lilies orchids palms tomatoes beans pumpkins leek jasmine figs reeds seeds old flowers willow pines limes lawn grass',
    ],
    [lit, 'lamp lamps lights lanterns chandelier frogs lawnmower door'],
  ].flatMap(([work, words]) => (words as string).split(' ').map((word) => [word, work as Work])),
);

export const workOn = (id: string): Work => works.get(id.split('_').at(-1) ?? '') ?? built;
