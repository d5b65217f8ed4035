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

// The turns of the story. Whoever sees one without its words should be able to tell what has happened. Everybody who is
// brought for it leaves in the same scenario: what it notes at once is how the map looks at its end.

/** The people of the town; in the second half of the keys each has with them what they once borrowed. */
const town = Array.from({ length: TOWN }, (_, i) => `npc-${i + 1}`);
const lenders = Array.from({ length: TOWN }, (_, i) => `npc-${i + 1 + TOWN}`);

const appear = (place: string, all: readonly string[]): Step[] =>
  all.map((who) => ({ type: 'spawn-object', target: who, options: [place, who] }));
const faceTo = (place: string, all: readonly string[]): Step[] =>
  all.map((target) => ({ type: 'rotate-object', target, options: [place, 'camera'] }));
const act = (animation: string, all: readonly string[]): Step[] =>
  all.map((target) => ({ type: 'animation-async', target, options: [animation] }));

/** They walk to a place, and stand there. */
const walk = (place: string, seconds: number, all: readonly string[]): Step[][] => [
  [
    // Each looks to where they are going.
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

/** Something that lies over the whole map comes and goes. */
const fadeIn = (what: string): Step => ({ type: 'fade-in', target: what, options: ['1.5'] });
const fadeOut = (what: string): Step => ({ type: 'fade-out', target: what, options: ['1.5'] });
const bring = (...all: readonly string[]): Step[] => all.map((target) => ({ type: 'spawn-object', target }));

/** From the usual distance, whoever may be there. */
const overlook = (place: string): Step[] => [
  { type: 'move-camera', target: place, options: ['task', '1.5'] },
  { type: 'zoom', options: ['default', '1.5'] },
];

/** What the map cannot show, until the player has seen it. */
const picture = (name: string): Step[][] => [
  [{ type: 'show-picture', target: name, options: ['illustrationMode', 'waitInput'] }],
  [{ type: 'hide-picture' }],
];

export const turns = {
  /** Behind the door there is dust on everything but two glasses. */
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
  /** The man with the ladder comes again, to borrow it. */
  first_customer: {
    steps: [
      arrive,
      work,
      appear('ladder_man_away', ['npc-1']),
      ...walk('ladder_man', 2.4, ['npc-1']),
      talk(1),
      hide('npc-1'),
      appear('ladder_man', ['npc-13']),
      ...walk('ladder_man_away', 2.4, ['npc-13']),
      hide('npc-13'),
      reward,
      onward,
    ],
  },
  /** The parcels make a way round the world, and it leads here. */
  red_thread: { steps: [arrive, work, ...picture('red-thread'), talk(1), reward, onward] },
  /** One lamp is left burning; under the clip the list is for a driver, who tells why he was late. */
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
  /** Every light is out but one. The town looks up to it, and the ships pass it on. */
  light_the_lamp: {
    steps: [
      arrive,
      talk(1),
      [...bring('night', 'lamplight'), ...appear('town_at_table', town), ...overlook('feast_tables')],
      [fadeIn('night'), { type: 'zoom', options: ['in', '1.5'] }],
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
  /** It is the same night. The post comes by air, and lands in the cake. */
  postcard: {
    steps: [
      bring('night', 'lamplight'),
      [...arrive, fadeIn('night'), fadeIn('lamplight')],
      work,
      [
        ...appear('town_at_table', town),
        { type: 'spawn-object', target: 'plane', options: ['plane_way', 'plane_in'] },
        ...overlook('feast_tables'),
      ],
      [
        ...act('fly', ['plane']),
        { type: 'move-object', target: 'plane', options: ['plane_way', 'plane_out', '3.5'] },
      ],
      ...picture('postcard'),
      talk(1, 'feast_cake'),
      [fadeOut('night'), fadeOut('lamplight')],
      hide('night', 'lamplight', 'plane', ...town),
      reward,
      onward,
    ],
  },
  /** Somebody leans on the rail of the ferry. */
  open_gate: { steps: [arrive, work, talk(1), ...picture('the-rail-comes'), reward, onward] },
  /** She comes up the path, it rains, and two of them go to look at the sea. */
  two_lemonades: {
    steps: [
      arrive,
      talk(1),
      [
        ...bring('rain'),
        ...appear('town_in_lane', town),
        { type: 'spawn-object', target: 'dorotea', options: ['gate', 'dorotea'] },
        ...overlook('gate'),
      ],
      faceTo('gate', town),
      wait(1),
      [{ type: 'follow-camera', target: 'dorotea' }, ...walk('plum_tree', 3, ['dorotea'])[0]!],
      ...walk('garden_bench', 3, ['dorotea']),
      [...arrive, fadeIn('rain')],
      work,
      talk(2),
      ...picture('five-minutes'),
      // The last look is at those who stay.
      [...hide('dorotea', 'radko', ...town), fadeOut('rain'), ...overlook('two_glasses')],
      hide('rain'),
      reward,
    ],
  },
} satisfies Record<string, Scenario>;

/** Days that begin with the whole town. */
const beginnings: Readonly<Record<number, (page: Page) => Step[][]>> = {
  /** At night it brings everything back, on tiptoe. */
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
  /** At eight in the morning all of it is here already. */
  38: ({ start }) => [
    [...appear('town_at_table', town), ...overlook('feast_tables')],
    wait(1),
    [...look('feast_tables'), ...gather('feast_tables', start)],
    talk(1),
    hide(...town),
    onward,
  ],
};

export const turnOfDay = (page: Page): Step[][] | undefined => beginnings[page.page]?.(page);
