import type { AnimationType, Properties } from './MapDocuments';

/** How a task changes its object: the tool, and the motions of the old and the new look. */
export interface Work extends Pick<Properties, 'onStateEnter' | 'onStateExit'> {
  readonly tool: AnimationType;
  /** Whether the effect spreads around its place, like clouds or stars. Other tools stand on their place. */
  readonly isSpread?: boolean;
}

const built: Work = { tool: 'Hammer', onStateExit: 'Gravity', onStateEnter: 'Gravity' };
const brought: Work = { ...built, tool: 'StarShine', isSpread: true };
const papered: Work = { ...built, tool: 'PaintRoller' };
const painted: Work = { tool: 'PaintBrush', onStateExit: 'FadeBehind', onStateEnter: 'VisibilityShineStars' };
const washed: Work = { ...painted, tool: 'Cleaning' };
const swept: Work = { ...painted, tool: 'Dust', isSpread: true };
const lit: Work = { ...painted, tool: 'StarShine', isSpread: true };
const planted: Work = { tool: 'Watering', onStateExit: 'FadeBehind', onStateEnter: 'ScaleVertical' };

/** The kind of work by the object's name or its last word. All other objects are brought, or put in order. */
const works = new Map<string, Work>(
  [
    [brought, 'returns_bench feast_seat coach_shelves prom_walk kitchen_jam_shelf music_sheets'],
    [
      built,
      `fence arch pipe bell swing hut shed tap picture stairs steps plinths paving pump line awning sofa bookcase
      shelves map cabinet planks doors bed shutter pipes tub portraits seat seats bench benches tools skylight
      gramophone bridge frames stall loft hooks carriage beams easel platform chimney dormer roof walk stage jumps
      post posts edge wall stones oven shelter gangway boards thunder balcony shelf columns curtains rail desk
      press tank tiles kitchen_tiles parlour_floor library_floor museum_floor vault_floor attic_floor
      greenhouse_path rose_path greenhouse_door pantry_door yard_gate yard_tables dining_chairs library_table
      library_window music_window studio_stove library_ceiling roof_ladder workshop_stool dog_house photo_wall`,
    ],
    [papered, 'walls library_wall'],
    [
      painted,
      `huts hives mural vase queue kiosk painting horses paints portrait garden_bench porch_posts pavilion_rail
      prom_rail pier_boat bowls_board`,
    ],
    [
      washed,
      `sign fountain window windows sink jars paws lens glasses glass cup taxi stamps gear duck well counter
      bath_tiles hall_floor cellar_floor studio_floor vault_pump fountain_benches terrace_chairs vase_fireplace`,
    ],
    [
      swept,
      `leaves puddle path webs dust sand seaweed weeds nettles moss corner circle letterbox sheets ivy rug carpet
      cloth crates gutters road floor middle straw vents party roller costumes lawn verge grass runway green hedge
      hedges trees doggoBush porch_steps vault_stairs lamp_stairs stairs_rail parlour_chimney pantry_shelves
      library_desk guest_quilt`,
    ],
    [
      planted,
      `tree roses lavender pots beds herbs vine lilies orchids palms tomatoes beans pumpkins leek jasmine figs
      reeds seeds old flowers willow pines limes graft trellis pond song dog_puddle pavilion_posts`,
    ],
    [
      lit,
      'lamp lamps lights lanterns footlights chandelier frogs lawnmower door gate stove fireplace wick two_glasses',
    ],
  ].flatMap(([work, names]) => (names as string).split(/\s+/).map((name) => [name, work as Work])),
);

export const workOn = (id: string): Work => works.get(id) ?? works.get(id.split('_').at(-1) ?? '') ?? brought;
