import { type Guest, town } from '../people/cast';
import type { Place } from './mapParts';

/** `high` is the height above the ground in cells, for somebody on a thing. */
type Stop = readonly [id: string, target: string, place: Place, high?: number];

const roundabout = (id: string, [u, v]: Place, reach: number): Stop[] => [
  [id, 'taxi_east', [u + reach, v - reach]],
  [id, 'taxi_north', [u - reach, v - reach]],
  [id, 'taxi_west', [u - reach, v + reach]],
  [id, 'taxi_south', [u + reach, v + reach]],
];

/**
 * The number of people in the town. On the map, they are "npc-1" and so on, and a second time with the things that they
 * return.
 */
export const TOWN = town.length;

const crowd = (id: string, placeOf: (i: number) => Place): Stop[] =>
  Array.from({ length: 2 * TOWN }, (_, i): Stop => [id, `npc-${i + 1}`, placeOf(i % TOWN)]);

/** The first customer, who arrives with nothing and leaves with a ladder. */
const ladderMan = (id: string, place: Place): Stop[] => [
  [id, 'npc-1', place],
  [id, `npc-${1 + TOWN}`, place],
];

/** The places of the people of the town around the tables of the feast. They leave room for those who talk there. */
const seats: Readonly<Record<Guest, Place>> = {
  baker: [8.2, 2.4],
  fisher: [10.1, 1.5],
  captain: [10.8, 1.3],
  postwoman: [11.5, 1.1],
  florist: [9.7, 3],
  teacher: [8.1, 1.5],
  painter: [7.1, 1.2],
  boy: [6.9, 2.4],
  girl: [7.8, 3.7],
  mechanic: [8, 4.7],
  doctor: [8.4, 6],
  granny: [12.6, 0.9],
};

/**
 * The places of the taxi and of the people of the town, by zone, and of somebody who has to stand at a certain side of a
 * thing. All other places are calculated from the things on the map.
 */
export const stops: Readonly<Record<string, readonly Stop[]>> = {
  lane: [
    ['garden_away_start', 'taxi', [19, 4]],
    ['gate_sign', 'taxi', [8.2, 4.3]],
    ...crowd('garden_away_start', (i) => [17.5 + (i % 4) * 0.9, 1.5 + (i % 3) * 0.55]),
    ...ladderMan('ladder_man', [9.6, 2.4]),
    ...ladderMan('ladder_man_away', [13, 2.4]),
    // The taxi comes to be washed, and its driver does not hide it.
    ['taxi', 'taxi', [9.95, 2.47]],
    ['taxi', 'radko', [10.1, 3.95]],
    // The place at the letterbox leaves room for the bell.
    ['letterbox', 'zuza', [13.9, 1.5]],
    // In the row, the florist would stand in the washed taxi.
    ...crowd('town_in_lane', (i) =>
      town[i] === 'florist' ? [12.2, 3.4] : [8 + i * 0.56, 1.4 + ((i * 2) % 3) * 0.6],
    ),
  ],
  garden: [
    ...crowd('town_at_table', (i) => seats[town[i]!]),
    ['feast_tables', 'mirta', [9.5, 4.5]],
    ['feast_tables', 'garda', [10.9, 5.1]],
    ['feast_chairs', 'lott', [9.5, 1.9]],
    // They stand around the cake, beside the clean glasses.
    ['feast_cake', 'mirta', [9.5, 4.5]],
    ['feast_cake', 'garda', [9.9, 6.9]],
    ['feast_cake', 'yola', [11, 7.3]],
    ['feast_cake', 'radko', [10.8, 8.2]],
    ['feast_cake', 'zuza', [9.8, 8]],
    // She comes through the fence, and stops beside him at the glasses. The others leave both some space.
    ['plum_tree', 'dorotea', [7.8, 9.6]],
    ['plum_table', 'garda', [9.75, 7.4]],
    ['two_glasses', 'dorotea', [9.75, 7.4]],
    ['two_glasses', 'radko', [10.95, 7.55]],
    ['two_glasses', 'mirta', [8.6, 6.9]],
    ['two_glasses', 'garda', [10.7, 6.4]],
    ['two_glasses', 'zuza', [8.95, 4.65]],
    ['two_glasses', 'yola', [12.4, 8.85]],
    ['two_glasses', 'lott', [8.4, 5.4]],
    ['two_glasses', 'deposit', [8.2, 9.3]],
    // He practises below the stage, and only looks out of the trapdoor.
    ['stage_trapdoor', 'radko', [1.83, 7.22]],
    ['stage_trapdoor', 'yola', [2.6, 7.4]],
    ['stage_trapdoor', 'mirta', [0.5, 6.5]],
    // The speech is in full view.
    ['stage_speeches', 'mirta', [8.2, 6.2]],
    ['stage_speeches', 'lott', [6.6, 7.2]],
    ['stage_speeches', 'garda', [8.1, 5.1]],
    // The dog has brought a shoe.
    ['garden_fence', 'deposit', [7.1, 8.4]],
    // The dog is near his sausage.
    ['feast_dog', 'mirta', [11.4, 1.1]],
    ['feast_dog', 'garda', [13.5, 5.7]],
    ['feast_dog', 'deposit', [13.9, 5.3]],
    ['plane_way', 'plane_in', [12.5, -0.5]],
    ['plane_way', 'plane_out', [4.5, 8]],
  ],
  coach_house: [
    ['coach_doors', 'mirta', [5.35, 5.65]],
    ['coach_doors', 'lott', [2.7, 4.8]],
    ['coach_delivery', 'mirta', [5.35, 5.65]],
  ],
  meadow: [
    // He reads the news.
    ['dog_post', 'deposit', [5.5, 2.2]],
    ['meadow_flowers', 'garda', [3.4, 2.4]],
  ],
  // She has sat there.
  attic: [['studio_platform', 'zuza', [13.2, 3.2]]],
  roof: [
    // He holds on to Garda.
    ['roof_walk', 'lott', [8.5, 2.9]],
    ['roof_walk', 'garda', [8.75, 2.65]],
    // Nobody stands below the weights.
    ['lamp_lens', 'yola', [1.5, 3.6]],
  ],
  drive: [
    // Beside the puddle, so that the duck is seen.
    ['drive_leaves', 'radko', [3.6, 1.6]],
    // She hides the lawnmower behind her back.
    ['lawnmower', 'garda', [2.3, 5.2]],
  ],
  hall: [
    // Elsewhere, the cobweb would hide them.
    ['hall_floor', 'yola', [3.4, 1.6]],
    ['hall_counter', 'radko', [3.9, 3]],
    // The dog sits on Radko's foot. The ladder would hide Mirta.
    ['returns_ladder', 'radko', [2.67, 4.39]],
    ['returns_ladder', 'deposit', [2.96, 4.42]],
    ['returns_ladder', 'mirta', [3.45, 3.95]],
  ],
  // Elsewhere, she would hide the rug.
  kitchen: [['dining_rug', 'mirta', [4.5, 7.5]]],
  parlour: [
    // Not before the stool, which somebody has to find.
    ['music_piano', 'garda', [6.7, 1.8]],
    ['music_piano', 'yola', [6.5, 3.5]],
    // She directs from the stool.
    ['music_stool', 'yola', [8.5, 1.5], 0.53],
    // In front of the ugly vase, she would seem to wear it.
    ...['parlour_sofa', 'parlour_curtains', 'parlour_bookcase', 'parlour_chess', 'vase_fireplace'].map(
      (id): Stop => [id, 'mirta', [2.9, 1.1]],
    ),
    // Nobody stands behind the chandelier.
    ['parlour_bookcase', 'lott', [3.67, 2.39]],
    ['parlour_bookcase', 'yola', [4.2, 4]],
    // Elsewhere, she would stand before Lott.
    ...['parlour_armchair', 'parlour_lamp'].map((id): Stop => [id, 'mirta', [5.2, 3.9]]),
    ['fireplace', 'radko', [3.67, 2.39]],
    ...['parlour_chimney', 'fireplace'].map((id): Stop => [id, 'mirta', [4.9, 1.1]]),
    // Before the logs, she would hide them.
    ['parlour_logs', 'mirta', [5.55, 0.45]],
    // Elsewhere, the armchair would hide half of him.
    ['photo_wall', 'lott', [3.67, 2.39]],
    // Garda has just left the sofa, and the dog lies down in its place.
    ['parlour_sofa', 'garda', [1.75, 4.05]],
    ['parlour_sofa', 'deposit', [2.1, 3.75]],
    // Garda looks into Yola's ear.
    ['chandelier', 'garda', [4.46, 3.24]],
    ['chandelier', 'yola', [4.4, 3.7]],
    // The dog has brought the queen.
    ['parlour_chess', 'deposit', [1.73, 3.23]],
    // He sleeps in the armchair.
    ['fireplace', 'lott', [5.87, 3.02], 0.42],
  ],
  cellar: [
    // The two dogs look at each other, and Yola watches.
    ['anubis', 'deposit', [2.58, 2.53]],
    ['anubis', 'yola', [0.75, 1.6]],
    // She was only standing next to it.
    ['metaChest', 'yola', [3.43, 5.85]],
    // Elsewhere, the reeds would hide her.
    ['museum_plinths', 'yola', [4.15, 0.7]],
    // In the museum, nobody stands behind glass.
    ['egyptian_treasures', 'garda', [7.4, 5.2]],
    ['museum_floor', 'mirta', [4.5, 3]],
    ['museum_columns', 'mirta', [4.4, 6.6]],
    ['museum_middle', 'mirta', [4.4, 6.6]],
    ['sphinx', 'mirta', [4.4, 6.6]],
    ['sphinx', 'radko', [5.5, 7.5]],
    ['sphinx', 'yola', [6.6, 7.2]],
    ['sphinx', 'garda', [7.5, 6.6]],
    // They look at the newt, and at the sea door.
    ['vault_pump', 'mirta', [10.5, 1.5]],
    ['vault_pump', 'yola', [11.4, 3]],
    ['vault_tape', 'mirta', [10.5, 1.5]],
    ['vault_tape', 'radko', [11.4, 3.1]],
  ],
  pavilion: [
    // Elsewhere, the roof would hide them. Radko leans on the rail.
    ['pavilion_chairs', 'garda', [0.8, 2.2]],
    ['pavilion_roof', 'mirta', [5.4, 1.6]],
    ['pavilion_rail', 'radko', [2.9, 5.1]],
    // Garda and Lott are going to dance.
    ['pavilion_gramophone', 'mirta', [7, 0.7]],
    ['pavilion_gramophone', 'lott', [9.5, 2.5]],
  ],
  orchard: [
    // If they stood before the ladder, it would stick out of their heads.
    ['orchard_grass', 'mirta', [5.7, 3.7]],
    ['orchard_grass', 'radko', [5.1, 4]],
    ['orchard_grass', 'garda', [6.4, 3.5]],
  ],
  // The talk about the crows shows them.
  kitchen_garden: [
    ['veg_scarecrow', 'mirta', [6.3, 4.4]],
    ['veg_scarecrow', 'lott', [5.4, 5.6]],
  ],
  // At the pole of the cart.
  workshop: [['workshop_cart', 'deposit', [2.72, 4.42]]],
  greenhouse: [
    // The cat in front of the stove stays in sight.
    ['greenhouse_stove', 'mirta', [5.9, 2.4]],
    ['greenhouse_tank', 'mirta', [7.1, 2.2]],
    // She stays at the tree when the others have left.
    ...['lemon_tree', 'lemon_song', 'above_greenhouse'].map((id): Stop => [id, 'garda', [5.57, 2.12]]),
    ...['mirta', 'radko', 'yola'].map((who): Stop => ['greenhouse_exit', who, [4.5, 6.2]]),
    // While Zuza speaks from the air, the camera shows the kettle.
    ['above_greenhouse', 'camera', [6.7, 3.7]],
    ['above_greenhouse', 'plane_in', [11, -2]],
    ['above_greenhouse', 'plane_out', [1, 8]],
  ],
  bedrooms: [
    // Elsewhere, she would stand in the rubble.
    ['guest_floor', 'garda', [1.3, 4.7]],
    // They have knocked, and wait outside.
    ['room_door', 'mirta', [7.6, 3.4]],
    ['room_door', 'radko', [6.8, 3.6]],
    ['room_shelf', 'lott', [11.4, 2.3]],
    // Nobody stands on her slippers.
    ['room_key', 'radko', [10.7, 3]],
    ['room_key', 'garda', [9.9, 5.3]],
    ['room_key', 'zuza', [7.6, 3.4]],
  ],
  library: [
    // Before the stamps, she would hide them.
    ['library_lamps', 'garda', [4.9, 3.8]],
    // Elsewhere, the lamp before the house hides her.
    ['red_thread', 'yola', [2.99, 1.29]],
    // He may sit down at the window.
    ['far_letter', 'radko', [6.1, 1.55]],
  ],
  shore: [
    ...crowd('town_on_promenade', (i) => [3.8 + (i % 6) * 0.6 + (i < 6 ? 0 : 0.5), i < 6 ? 8.3 : 9.2]),
    // Beside his bench, and not before the painted board.
    ['prom_benches', 'radko', [2.45, 3.4]],
    // His face is in the hole of the board.
    ['prom_painting', 'npc-1', [0.15, 3.1]],
    ['shore_huts', 'lott', [4.3, 19.95]],
    ['brown_hut', 'lott', [3.4, 19.4]],
  ],
  hangar: [
    ['runway', 'plane_in', [9.9, -3.4]],
    ['runway', 'plane_out', [9.9, 4.6]],
  ],
  pier: [['landing_shelf', 'deposit', [7.5, 2.4]]],
  porch: [
    // Not below the bell, which would be her hat.
    ['porch_bell', 'mirta', [0.55, 5.45]],
    ['porch_swing', 'mirta', [0.55, 5.45]],
    ['front_door', 'mirta', [0.55, 5.45]],
    // She stands on the top step. Elsewhere, she would stand in the roses.
    ['porch_steps', 'garda', [1.47, 3.2]],
    ['front_door', 'garda', [1.47, 3.2]],
    // Elsewhere, the edge of the roof would hide her goggles.
    ['porch_roof', 'zuza', [1.6, 0.5]],
    // He barks instead of the bell.
    ['porch_bell', 'deposit', [1.1, 5.1]],
  ],
  fountain: [
    ...roundabout('fountain_circle', [5, 4], 1.5),
    // They stay here while the taxi drives around the fountain.
    ['fountain', 'garda', [7.9, 3.7]],
    ['fountain', 'yola', [5.4, 1.5]],
    ['dog_corner', 'zuza', [7.9, 7.6]],
    // Elsewhere, her windsock would hide her.
    ['fountain_pipe', 'zuza', [2.1, 5.54]],
  ],
};

/** The names of the places where the taxi waits. */
export const waits: readonly string[] = ['taxi', 'taxi_west'];
