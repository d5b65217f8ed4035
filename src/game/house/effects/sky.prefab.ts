import { Component } from '#engine/nodes/Component';
import { MAX_Z, type Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, call, forever, seq, to, wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import { random } from '#system/random';

// Effects that lie over the whole map for a while. Pages of the story show and hide them by the same steps as people.

/** Larger than the part of the map that any screen shows. */
const [WIDE, HIGH] = [9000, 12000];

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
const dark = (color: number): Node =>
  picture('resources/common/white', { name: 'dark', width: WIDE, height: HIGH, color }, blended('multiply'));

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
      const light = this.#lights.get(person) ?? glow(360, { opacity: 70 });
      if (!light.parent) this.node.addChild(light);
      this.#lights.set(person, light);
      const { x, y } = person.placeIn(this.node);
      light.position = { x, y: y + (person.name === 'plane' ? FLOWN : HELD) };
    }
  }
}

definePrefab(
  'meta/objects/night',
  () => tree('night', { opacity: 0, zIndex: MAX_Z - 1 }, has(InView), dark(0x5c66ac), has(Lanterns)),
  ['house'],
);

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
    dark(0xc4ccdc),
    ...Array.from({ length: DROPS }, drop),
  ),
);
