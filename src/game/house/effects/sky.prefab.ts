import { AlphaFilter } from 'pixi.js';
import { Component } from '#engine/nodes/Component';
import { MAX_Z, type Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, call, forever, par, seq, to, wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { random } from '#system/random';

// Effects that lie over the whole map for a while. Pages of the story show and hide them by the same steps as people.

/** Larger than the part of the map that any screen shows. */
const [WIDE, HIGH] = [16000, 12000];

/** Keeps the node at the position of the camera. */
class InView extends Component {
  override update(): void {
    const { node } = this;
    if (node.parent) node.position = scenes.current.child('Canvas/map-camera-control').placeIn(node.parent);
  }
}

const blended =
  (mode: 'add' | 'multiply'): Part =>
  (node) =>
    void (node.view.blendMode = mode);

/** Gives everything below it a darker colour. */
const dark = (color: number, ...parts: readonly Part[]): Node =>
  picture('resources/common/white', { name: 'dark', width: WIDE, height: HIGH, color }, ...parts);

const glow = (size: number, fields: Partial<Node> = {}): Node =>
  picture('house/glow', { width: size, height: size, ...fields }, blended('add'));

/** The height of a lantern above a person's feet, and above the place of the plane. */
const HELD = 70;
const FLOWN = 260;

/** Shows a lantern beside everybody on the map. */
class Lanterns extends Component {
  readonly #lights = new Map<Node, Node>();

  override update(): void {
    const people = new Set(currentPresenter('MapObject')?.getPeople());
    for (const [person, light] of this.#lights)
      if (!people.has(person)) {
        light.destroy();
        this.#lights.delete(person);
      }
    for (const person of people) {
      const light = this.#lights.get(person) ?? glow(480, { opacity: 120 });
      if (!light.parent) this.node.addChild(light);
      this.#lights.set(person, light);
      const { x, y } = person.placeIn(this.node);
      light.position = { x, y: y + (person.name === 'plane' ? FLOWN : HELD) };
    }
  }
}

/** What shines in the house and in the garden on an evening when the whole town comes. */
const lamps = [
  'hall_lamp',
  'kitchen_stove',
  'kitchen_table',
  'dining_table',
  'chandelier',
  'parlour_lamp',
  'fireplace',
  'library_lamps',
  'library_stove',
  'greenhouse_stove',
  'guest_lamp',
  'studio_stove',
  'porch_bell',
  'gate',
  'drive_lamp',
  'coach_lamps',
  'fountain_lanterns',
  'feast_garlands',
  'feast_tables',
  'feast_seat',
  'feast_band',
  'pavilion_lanterns',
  'pavilion_lamp',
];

/** Shows the light of these lamps. */
class Lamps extends Component {
  readonly #lights = lamps.map((path) => ({ path, light: glow(900, { opacity: 200 }) }));

  override update(): void {
    const places = currentPresenter('MapObject')?.places;
    for (const { path, light } of this.#lights) {
      const lamp = places?.getNode({ path, target: 'camera' });
      if (!lamp) continue;
      if (!light.parent) this.node.addChild(light);
      light.position = lamp.placeIn(this.node);
    }
  }
}

/**
 * Draws the darkness and the lights in it as one picture, and multiplies the map by that. Lights then show the colours
 * of the day, and do not lie over them like fog.
 */
const shade: Part = ({ view }) =>
  void (view.filters = [new AlphaFilter({ alpha: 1, blendMode: 'multiply', resolution: 0.5 })]);

const sky = (name: string, ...lights: readonly Part[]): Node =>
  tree(name, { opacity: 0, zIndex: MAX_Z - 1 }, has(InView), shade, dark(0x5c66ac), ...lights);

definePrefab('meta/objects/night', () => sky('night', has(Lanterns)), ['house']);
/** A night in which all lamps are lit. */
definePrefab('meta/objects/evening', () => sky('evening', has(Lanterns), has(Lamps)), ['house']);

/** The distance from the middle of the lamp up to its flame. */
const FLAME = 90;

/** Keeps the node at the lamp on the roof. */
class OnTheRoof extends Component {
  override update(): void {
    const { node } = this;
    const lamp = currentPresenter('MapObject')?.places.getPosition({ path: 'house_lamp', target: 'camera' });
    if (lamp && node.parent) node.position = node.parent.toLocal({ x: lamp.x, y: lamp.y + FLAME });
  }
}

definePrefab(
  'meta/objects/lamplight',
  () => {
    const beam = (angle: number): Node =>
      picture('house/beam', { width: 2600, height: 700, anchorX: 0, angle, opacity: 190 }, blended('add'));
    const beams = tree('beams', { scaleY: 0.5 }, tree('turning', {}, beam(0), beam(180)));
    beams.child('turning').run(forever(by(9, { angle: 360 })));
    return tree('lamplight', { opacity: 0, zIndex: MAX_Z - 1 }, has(OnTheRoof), beams, glow(900));
  },
  ['house'],
);

const SPARKS = 15;

/** Sparks that fly apart, again and again at another place. */
function burst(color: number, delay: number): Node {
  const spark = (_: unknown, i: number): Node => {
    const angle = (i * 360) / SPARKS;
    const [way, reach] = [(angle * Math.PI) / 180, i % 2 ? 280 : 180];
    const place = { x: reach * Math.cos(way), y: reach * Math.sin(way) };
    // The bright end of the picture points outwards.
    const look = { width: 0.7 * reach, height: 36, anchorX: 0, angle: angle + 180, color };
    return picture('house/beam', { ...place, ...look }, blended('add'));
  };
  const node = tree('burst', { opacity: 0 }, glow(420, { color }), ...Array.from({ length: SPARKS }, spark));
  const begin = () =>
    Object.assign(node, { x: (random() - 0.5) * 1000, y: 250 + random() * 750, scale: 0.1, opacity: 255 });
  const fly = par(to(1.2, { scale: 1 }, easings.quadOut), by(1.2, { y: -60 }, easings.quadIn));
  node.run(seq(wait(delay), forever(seq(call(begin), par(fly, seq(wait(0.5), to(0.7, { opacity: 0 })))))));
  return node;
}

definePrefab(
  'meta/objects/fireworks',
  () =>
    tree(
      'fireworks',
      { opacity: 0, zIndex: MAX_Z - 1 },
      has(InView),
      ...[0xffffff, 0xff8fb0, 0x9fe0ff, 0xffd27a].map((color, i) => burst(color, i * 0.3)),
    ),
  ['house'],
);

const DROPS = 140;
/** Seconds for which a drop falls. */
const FALL = 0.7;

function drop(): Node {
  const node = picture('resources/common/white', { width: 5, height: 70, angle: -12, opacity: 0 });
  const begin = () =>
    Object.assign(node, { x: (random() - 0.5) * 2200, y: 200 + (random() - 0.4) * 2600, opacity: 170 });
  node.run(
    seq(
      wait(random() * FALL),
      forever(seq(call(begin), by(FALL, { x: -130, y: -640 }, easings.linear), to(0, { opacity: 0 }))),
    ),
  );
  return node;
}

definePrefab('meta/objects/rain', () =>
  tree(
    'rain',
    { opacity: 0, zIndex: MAX_Z - 1 },
    has(InView),
    dark(0xc4ccdc, blended('multiply')),
    ...Array.from({ length: DROPS }, drop),
  ),
);
