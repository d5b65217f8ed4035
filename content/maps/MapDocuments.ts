/** The documents from which the map is loaded. `content/maps` writes them, and `src/game/house/world` reads them. */

/** A whole number, which can be written as text. */
export type Whole = number | `${number}`;

/** The motions with which objects appear and disappear. */
export type ObjectAnimation =
  | 'Visibility'
  | 'FadeBehind'
  | 'Gravity'
  | 'Leaves'
  | 'LeavesHide'
  | 'Garbage'
  | 'Sweep'
  | 'StarShine'
  | 'VisibilityShineStars'
  | 'Scale'
  | 'ScaleVertical';

/** The tools that work on an object while it is restored. Each has an effect. */
export type AnimationType =
  'PaintRoller' | 'PaintBrush' | 'Watering' | 'Hammer' | 'HammerWall' | 'Dust' | 'Cleaning' | 'StarShine';

/** The properties that connect a part of the map to the states of an object. Each class of parts uses some of them. */
export interface Properties {
  /** The id of the object. Zones and days have one, too, such as "day_7". */
  readonly id?: string;
  /** The state in which this part is visible. 1 is the first one. */
  readonly state?: Whole;
  /**
   * The names of the motions with which this part appears and disappears. An object without `onStateEnter` appears at
   * once, and one with an empty name never. An object that is to disappear needs an `onStateExit`: with an empty name, it
   * stays. Other parts appear and disappear, too, for example by fading together with their layer.
   */
  readonly onStateEnter?: ObjectAnimation | '';
  readonly onStateExit?: ObjectAnimation | '';
  /** Changes with a higher priority are played first. */
  readonly priority?: Whole;
  /** The parts of an object are changed one after another, by this number. */
  readonly index?: number;
  readonly flipX?: boolean;
  /** For an "Animation": the tool at work. */
  readonly type?: AnimationType;
  /** For a "Prefab": its name, if it differs from the `id`. */
  readonly prefab?: string;
  /** For a "Point": the person or thing that has a place there. */
  readonly target?: string;
}

interface Part {
  /** The name of the node. The game does not use it. */
  readonly name?: string;
  /** The kind of the part. Parts without one never change. */
  readonly class?: string;
  /** Whether the part is visible in the first state. */
  readonly visible?: boolean;
  readonly properties?: Properties;
}

export interface MapObject extends Part {
  readonly type: '';
  /** The number of the picture with its flips, as in `TileLayer`. Points have none. */
  readonly gid?: number;
  readonly point?: true;
  /** The position along the two edges of the map, in units of the tile height. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** How far below its place the object counts when it is drawn in front of others. */
  readonly ahead?: number;
  /** The rotation in degrees, clockwise. */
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

/** The place of a zone: the upper left corner of its rectangle, where y points down. */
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

/** One picture that is cut into equal tiles, or a separate picture for each tile. */
export type Tileset =
  | (TilePicture & { readonly tilewidth: number; readonly tileheight: number; readonly tilecount: number })
  | { readonly tiles: readonly TilePicture[] };
