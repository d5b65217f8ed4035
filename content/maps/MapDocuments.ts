/** The documents that the map is loaded from. The plan's scripts write them, `src/game/house/world` reads them. */

/** Editors may write it as text. */
export type Whole = number | `${number}`;

/** What ties a part of the map to the states of an object; each class of parts uses some of them. */
export interface Properties {
  /** The object. Zones and days have one, too: "day_7". */
  readonly id?: string;
  /** The state in which this part is seen; 1 is the first look. */
  readonly state?: Whole;
  /** Names of motions. An empty one changes nothing, a missing one counts as a motion. */
  readonly onStateEnter?: string;
  readonly onStateExit?: string;
  /** Changes of higher priority play first. */
  readonly priority?: Whole;
  /** Parts of one object with different numbers play one after another. */
  readonly index?: number;
  readonly flipX?: boolean;
  /** Of an "Animation": which tool is at work. */
  readonly type?: string;
  /** Of a "Prefab": its name, where that is not the `id`. */
  readonly prefab?: string;
  /** Of a "Point": who or what has a place there. */
  readonly target?: string;
}

interface Part {
  /** Names of nodes; they have no meaning. */
  readonly name?: string;
  /** What the game makes of it. Parts without one are scenery. */
  readonly class?: string;
  /** Whether it belongs to the first look. */
  readonly visible?: boolean;
  readonly properties?: Properties;
}

export interface MapObject extends Part {
  readonly type: '';
  /** The picture and its flips, see `TileLayer`. Places have none. */
  readonly gid?: number;
  readonly point?: true;
  /** Along the two edges of the map, in units of the tile height. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Degrees, clockwise. */
  readonly rotation?: number;
}

interface Layer extends Part {
  readonly offsetx?: number;
  readonly offsety?: number;
}

export interface TileLayerPart extends Layer {
  readonly type: 'tilelayer';
  readonly width: number;
  readonly height: number;
  readonly data: readonly number[];
}

export interface ObjectGroup extends Layer {
  readonly type: 'objectgroup';
  readonly objects: readonly MapObject[];
}

export interface LayerGroup extends Layer {
  readonly type: 'group';
  readonly layers: readonly MapLayer[];
}

export type MapLayer = TileLayerPart | ObjectGroup | LayerGroup;

/** One zone. */
export interface ZoneMap extends Part {
  readonly type: 'map';
  readonly width: number;
  readonly height: number;
  readonly tilewidth: number;
  readonly tileheight: number;
  readonly zIndex?: number;
  readonly layers: readonly MapLayer[];
  readonly tilesets: readonly { readonly firstgid: number; readonly source: string }[];
}

/** Where a zone lies: the upper left corner of its box, with y pointing down. */
export interface ZoneEntry extends Part {
  readonly fileName: string;
  readonly x: number;
  readonly y: number;
}

export interface WorldMap {
  readonly type: 'world';
  readonly maps: readonly ZoneEntry[];
}

interface TilePicture {
  readonly image: string;
  readonly imagewidth: number;
  readonly imageheight: number;
}

/** One picture cut into equal tiles, or a picture for each tile. */
export type Tileset =
  | (TilePicture & { readonly tilewidth: number; readonly tileheight: number; readonly tilecount: number })
  | { readonly tiles: readonly TilePicture[] };
