import type { Place } from './mapParts';

type Stop = readonly [id: string, target: string, place: Place];

const roundabout = (id: string, [u, v]: Place, reach: number): Stop[] => [
  [id, 'taxi_east', [u + reach, v - reach]],
  [id, 'taxi_north', [u - reach, v - reach]],
  [id, 'taxi_west', [u - reach, v + reach]],
  [id, 'taxi_south', [u + reach, v + reach]],
];

/** Where the taxi goes, by zone. All other places follow from the things that stand there. */
export const stops: Readonly<Record<string, readonly Stop[]>> = {
  lane: [
    ['garden_away_start', 'taxi', [19, 4]],
    ['gate_sign', 'taxi', [8.2, 4.3]],
  ],
  fountain: roundabout('fountain_circle', [5, 4], 1.8),
};

/** Those of its places where the taxi stays for a while. */
export const waits: readonly string[] = ['taxi', 'taxi_west'];
