import { TOWN } from '#content/maps/stops';
import {
  arrive,
  gather,
  hide,
  look,
  onward,
  reward,
  type Scenario,
  type Step,
  talk,
  wait,
  work,
} from './steps';
import type { Page } from './story';

// The turns of the story. A player who ignores the texts should still understand what has happened. People who appear
// only for a turn must leave in the same scenario, because the game saves their last places when the scenario begins.

/** The people of the town. With the keys of the second half, they carry the things that they once borrowed. */
const town = Array.from({ length: TOWN }, (_, i) => `npc-${i + 1}`);
const lenders = Array.from({ length: TOWN }, (_, i) => `npc-${i + 1 + TOWN}`);
/** The first person of the town, with the ladder. */
const ladderMan = `npc-${1 + TOWN}`;

const appear = (place: string, all: readonly string[]): Step[] =>
  all.map((who) => ({ type: 'spawn-object', target: who, options: [place, who] }));
const faceTo = (place: string, all: readonly string[]): Step[] =>
  all.map((target) => ({ type: 'rotate-object', target, options: [place, 'camera'] }));
const act = (animation: string, all: readonly string[]): Step[] =>
  all.map((target) => ({ type: 'animation-async', target, options: [animation] }));

/** Lets people walk to a place and stop there. */
const walk = (place: string, seconds: number, all: readonly string[]): Step[][] => [
  [
    // Everybody looks in the direction of the walk.
    ...all.map((target): Step => ({ type: 'rotate-object', target, options: [place] })),
    ...act('walk', all),
    ...all.map((who, i): Step => ({
      type: 'move-object',
      target: who,
      options: [place, who, String(seconds + (i % 4) * 0.3)],
    })),
  ],
  act('idle', all),
];

/** Fades an effect over the whole map in and out. */
const fadeIn = (what: string, seconds = 1.5): Step => ({
  type: 'fade-in',
  target: what,
  options: [String(seconds)],
});
const fadeOut = (what: string): Step => ({ type: 'fade-out', target: what, options: ['1.5'] });
const bring = (...all: readonly string[]): Step[] => all.map((target) => ({ type: 'spawn-object', target }));

/** Shows a place from the usual distance, even if people are there. */
const overlook = (place: string): Step[] => [
  { type: 'move-camera', target: place, options: ['task', '1.5'] },
  { type: 'zoom', options: ['default', '1.5'] },
];

/** Brings the plane to the beginning of its way. */
const planeAt = (way: string): Step => ({
  type: 'spawn-object',
  target: 'plane',
  options: [way, 'plane_in'],
});
const flight = (way: string, animation: 'fly' | 'land', seconds: number): Step[] => [
  ...act(animation, ['plane']),
  { type: 'move-object', target: 'plane', options: [way, 'plane_out', String(seconds)] },
];

/** Shows a picture of something that cannot be shown on the map, until the player taps. */
const picture = (name: string): Step[][] => [
  [{ type: 'show-picture', target: name, options: ['illustrationMode', 'waitInput'] }],
  [{ type: 'hide-picture' }],
];

export const turns = {
  /** Everything behind the door is covered with dust, except for two glasses. */
  open_door: {
    steps: [
      arrive,
      talk(1),
      work,
      [...look('hall_counter'), ...gather('hall_counter', [{ speaker: 'mirta' }, { speaker: 'radko' }])],
      ...picture('clean-glasses'),
      talk(2, 'hall_counter'),
      reward,
      onward,
    ],
  },
  /** The director welcomes the visitors, and the lights go out. */
  blown_fuse: {
    steps: [
      arrive,
      work,
      talk(1),
      bring('night'),
      [fadeIn('night', 0.2)],
      talk(2),
      [fadeOut('night')],
      hide('night'),
      reward,
      onward,
    ],
  },
  /** The man who once borrowed the ladder returns to borrow it again. */
  first_customer: {
    steps: [
      arrive,
      work,
      appear('ladder_man_away', ['npc-1']),
      ...walk('ladder_man', 2.4, ['npc-1']),
      talk(1),
      hide('npc-1'),
      appear('ladder_man', [ladderMan]),
      ...walk('ladder_man_away', 2.4, [ladderMan]),
      hide(ladderMan),
      reward,
      onward,
    ],
  },
  /** At the word "lemonade", Radko leaves. */
  lemonade: {
    steps: [arrive, work, talk(1), ...walk('greenhouse_exit', 2, ['radko']), hide('radko'), reward, onward],
  },
  /** Everybody has to leave while Garda sings. Zuza hears it from the air, and speaks from there. */
  song: {
    steps: [
      arrive,
      talk(1),
      ...walk('greenhouse_exit', 2, ['mirta', 'yola']),
      hide('mirta', 'yola', 'radko', 'lott', 'zuza'),
      work,
      [planeAt('above_greenhouse')],
      flight('above_greenhouse', 'fly', 3.5),
      talk(2, 'above_greenhouse'),
      hide('plane'),
      appear('lemon_song', ['mirta']),
      reward,
      onward,
    ],
  },
  /** Lott goes into his hut, and speaks from there. */
  shut_in: {
    steps: [arrive, work, talk(1), ...walk('brown_hut', 1, ['lott']), talk(2, 'brown_hut'), reward, onward],
  },
  /** Zuza lands across the stripes. */
  land_across: {
    steps: [
      arrive,
      work,
      [planeAt('runway')],
      flight('runway', 'land', 2.4),
      act('idle', ['plane']),
      talk(1),
      [fadeOut('plane')],
      hide('plane'),
      reward,
      onward,
    ],
  },
  /** The parcels form a route around the world, which ends at this house. */
  red_thread: { steps: [arrive, work, ...picture('red-thread'), talk(1), reward, onward] },
  /** One lamp is still lit. The list under the clip is for a driver, who explains why he was late. */
  under_the_clip: {
    steps: [
      bring('night'),
      [...arrive, fadeIn('night')],
      work,
      ...picture('under-the-clip'),
      talk(1),
      ...picture('the-rail-left'),
      [fadeOut('night')],
      hide('night'),
      reward,
      onward,
    ],
  },
  /** They count the lights of the town. */
  evening_on_the_roof: {
    steps: [
      bring('evening'),
      [...arrive, fadeIn('evening')],
      work,
      talk(1),
      [fadeOut('evening')],
      hide('evening'),
      reward,
      onward,
    ],
  },
  /** They wait on the roof until it is dark. */
  wait_for_dark: {
    steps: [
      arrive,
      work,
      bring('night'),
      [fadeIn('night')],
      talk(1),
      [fadeOut('night')],
      hide('night'),
      reward,
      onward,
    ],
  },
  /** In the evening, all lamps of the house are lit, and then none. */
  lights_out: {
    steps: [
      bring('evening'),
      [...arrive, fadeIn('evening')],
      work,
      [{ type: 'zoom', options: ['out', '1.5'] }],
      bring('night'),
      [fadeIn('night'), fadeOut('evening')],
      wait(1.5),
      [fadeOut('night')],
      hide('evening', 'night'),
      reward,
      onward,
    ],
  },
  /** Only one lamp is lit. The people of the town look up at it, and the ships answer. */
  light_the_lamp: {
    steps: [
      bring('night', 'lamplight'),
      [...arrive, fadeIn('night')],
      talk(1),
      [...appear('town_at_table', town), ...overlook('feast_tables')],
      [{ type: 'zoom', options: ['in', '1.5'] }],
      faceTo('house_lamp', town),
      wait(1),
      arrive,
      [...work, fadeIn('lamplight')],
      wait(1.5),
      ...picture('lamp-from-the-sea'),
      talk(2),
      [...overlook('feast_tables')],
      wait(1),
      [fadeOut('night'), fadeOut('lamplight')],
      hide('night', 'lamplight', ...town),
      reward,
      onward,
    ],
  },
  /** It is still the same night, and the feast is lit again. The post arrives by plane, and falls into the cake. */
  postcard: {
    steps: [
      bring('evening', 'lamplight'),
      [...arrive, fadeIn('evening'), fadeIn('lamplight')],
      work,
      [...appear('town_at_table', town), planeAt('plane_way'), ...overlook('feast_tables')],
      flight('plane_way', 'fly', 5),
      hide('plane'),
      ...picture('postcard'),
      talk(1, 'feast_cake'),
      bring('fireworks'),
      [...overlook('feast_tables'), fadeIn('fireworks')],
      wait(4),
      [fadeOut('evening'), fadeOut('lamplight'), fadeOut('fireworks')],
      hide('evening', 'lamplight', 'fireworks', ...town),
      reward,
      onward,
    ],
  },
  /** The man who once borrowed the ladder is the first to put his face into the painted board. */
  face_in_the_board: {
    steps: [arrive, work, appear('prom_painting', ['npc-1']), talk(1), hide('npc-1'), reward, onward],
  },
  /** A person leans on the rail of the ferry. */
  open_gate: { steps: [arrive, work, talk(1), ...picture('the-rail-comes'), reward, onward] },
  /** She comes up the path to the glasses, where he waits. It rains, and the two go to look at the sea. */
  two_lemonades: {
    steps: [
      arrive,
      talk(1),
      [
        ...bring('rain'),
        ...appear('town_in_lane', town),
        ...gather('two_glasses', [{ speaker: 'radko' }]),
        { type: 'spawn-object', target: 'dorotea', options: ['gate', 'dorotea'] },
        ...overlook('gate'),
      ],
      faceTo('gate', town),
      wait(1),
      [{ type: 'follow-camera', target: 'dorotea' }, ...walk('plum_tree', 3, ['dorotea'])[0]!],
      ...walk('two_glasses', 3, ['dorotea']),
      [...arrive, fadeIn('rain')],
      work,
      talk(2),
      ...picture('five-minutes'),
      // At the end, the camera shows those who stay.
      [...hide('dorotea', 'radko', ...town), fadeOut('rain'), ...overlook('two_glasses')],
      hide('rain'),
      reward,
    ],
  },
} satisfies Record<string, Scenario>;

/** The days that begin with the whole town. */
const beginnings: Readonly<Record<number, (page: Page) => Step[][]>> = {
  /** At night, the people of the town quietly return everything that they borrowed. */
  12: ({ start }) => [
    [...bring('night'), ...appear('garden_away_start', lenders), ...overlook('gate')],
    [fadeIn('night')],
    ...walk('town_in_lane', 5, lenders),
    [{ type: 'zoom', options: ['in'] }],
    wait(1),
    ...picture('night-return'),
    [...look('gate_sign'), ...gather('gate_sign', start)],
    talk(1),
    hide(...lenders),
    [fadeOut('night')],
    hide('night'),
    onward,
  ],
  /** At eight in the morning, the whole town is here already. */
  38: ({ start }) => [
    [...appear('town_at_table', town), ...overlook('feast_tables')],
    wait(1),
    [...look('feast_tables'), ...gather('feast_tables', start)],
    talk(1),
    hide(...town),
    onward,
  ],
  /** The town has swept half of the promenade, and stays until somebody thanks it. */
  43: ({ start }) => [
    [...appear('town_on_promenade', town), ...look('prom_sand'), ...gather('prom_sand', start)],
    talk(1),
    hide(...town),
    onward,
  ],
};

export const turnOfDay = (page: Page): Step[][] | undefined => beginnings[page.page]?.(page);
