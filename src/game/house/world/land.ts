import type { Size, Vec2 } from '#engine/geometry';
import { MAX_Z, type Node } from '#engine/nodes/Node';
import { picture, tree } from '#engine/scenes/tree';

const FAR = 60_000;
/**
 * A point of the shoreline. The line has the direction of the cells: it rises by one unit for every two to the right.
 */
const SHORE: Vec2 = { x: 13_696, y: -6848 };
const ROW = (Math.atan(0.5) * 180) / Math.PI;
/** The width of the beach is one cell. */
const BEACH = 116;

const plain = (name: string, color: number, fields: Partial<Node>): Node =>
  picture('resources/common/white', { name, color, width: FAR, height: FAR, ...fields });

/** The surroundings of the map: land and sea beyond its edges. */
export const land = (): Node =>
  tree(
    'land',
    { zIndex: -MAX_Z },
    plain('meadow', 0x7ec45a, {}),
    plain('sea', 0x77caee, { ...SHORE, angle: ROW, anchorY: 1 }),
    plain('beach', 0xf6dfae, { ...SHORE, angle: ROW, anchorY: 0, height: BEACH }),
  );

/**
 * How far the camera can move from the middle of the map towards its edges, as a share. It must reach the end of the
 * pier with a talk below it.
 */
const REACH = 0.93;

/** Moves points outside of the map to its edge. The map is a diamond within its rectangle. */
export function stayOnMap({ width, height }: Size, { x, y }: Vec2): Vec2 {
  const [middleX, middleY] = [width / 2, -height / 2];
  const [aside, up] = [x - middleX, y - middleY];
  const way = Math.abs(aside / middleX) + Math.abs(up / middleY);
  const share = way > REACH ? REACH / way : 1;
  return { x: middleX + aside * share, y: middleY + up * share };
}
