import { Container, Sprite as Picture, Texture } from 'pixi.js';
import { beforeAll } from 'vitest';
import { figure, ratioOf } from '#system/testing/figures';
import { Sprite } from './drawing/Sprite';
import { stage } from './drawing/stage';
import { engine } from './engine';
import { frames } from './frames';
import type { Vec2 } from './geometry';
import { Component } from './nodes/Component';
import { Node } from './nodes/Node';
import { easings } from './runs/easings';
import { to } from './runs/steps';
import { screen } from './screen';
import { allocatedBy } from './testing/allocatedBy';

beforeAll(async () => {
  engine.manual = true;
  // So small that drawing takes no time, even if the processor has to do it.
  document.body.style.cssText = 'margin: 0; width: 9px; height: 16px';
  await engine.open(document.body);
});

/** The position of the n-th picture. */
const place = (n: number): Vec2 => ({ x: 20 + (n % 40) * 17, y: 20 + Math.floor(n / 40) * 45 });

/** A node with a picture, and below the same with PixiJS alone. */
function ours(at: Vec2): Node {
  const node = Object.assign(new Node(), { ...at, width: 16, height: 16 });
  node.addComponent(Sprite, { frame: Texture.WHITE });
  return node;
}
const bare = (at: Vec2) => new Picture({ texture: Texture.WHITE, ...at, width: 16, height: 16, anchor: 0.5 });

function openScenes(): { root: Node; scene: Container; finish: () => void } {
  const root = new Node();
  stage.show(root);
  root.becomeRoot();
  const scene = new Container({ scale: { x: screen.scale, y: -screen.scale }, y: screen.frame.height });
  const { gl } = engine.renderer!;
  const pixel = new Uint8Array(4);
  return { root, scene, finish: () => gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel) };
}

function showOurs(): void {
  frames.act(1 / 60);
  frames.place();
  engine.renderer!.render(stage.view);
}

function move(things: readonly Vec2[]): void {
  for (const thing of things) {
    thing.x = thing.x > 700 ? 0 : thing.x + 1;
    thing.y = thing.y > 1200 ? 0 : thing.y + 1;
  }
}

class Clock {
  time = 0;

  tick(dt: number): void {
    this.time = (this.time + dt) % 1;
  }
}

class Ticking extends Component {
  readonly clock = new Clock();

  override update(dt: number): void {
    this.clock.tick(dt);
  }
}

const MANY = Array.from({ length: 1000 }, (_, n) => place(n));

figure(
  'A frame of 1,000 sprites, 300 moving, 300 with a component',
  { unit: '× bare PixiJS', aim: 1.25 },
  async () => {
    const { root, scene, finish } = openScenes();
    const nodes = MANY.map(ours);
    for (const node of nodes) root.addChild(node);
    for (const node of nodes.slice(500, 800)) node.addComponent(Ticking);
    const pictures = MANY.map(bare);
    scene.addChild(...pictures);
    const clocks = Array.from({ length: 300 }, () => new Clock());

    const [movingNodes, movingPictures] = [nodes.slice(0, 300), pictures.slice(0, 300)];
    const ourFrame = () => {
      move(movingNodes);
      showOurs();
    };
    const theirFrame = () => {
      move(movingPictures);
      for (const clock of clocks) clock.tick(1 / 60);
      engine.renderer!.render(scene);
    };
    const ratio = await ratioOf(ourFrame, theirFrame, finish);
    root.destroy();
    return ratio;
  },
);

figure('A frame of 2,000 tweens', { unit: '× the same by hand in PixiJS', aim: 3 }, async () => {
  const { root } = openScenes();
  const [seconds, goal] = [1000, { x: 500, y: 300, opacity: 100 }];
  const pictures = Array.from({ length: 2000 }, () => new Container());
  for (let n = 0; n < pictures.length; n++) {
    const node = new Node();
    root.addChild(node);
    node.run(to(seconds, goal, easings.quadOut));
  }
  let time = 0;
  const byHand = () => {
    time += 1 / 60;
    for (const picture of pictures) {
      const progress = easings.quadOut(time / seconds);
      picture.x = goal.x * progress;
      picture.y = goal.y * progress;
      picture.alpha = 1 + (goal.opacity / 255 - 1) * progress;
    }
  };
  const ratio = await ratioOf(() => frames.act(1 / 60), byHand);
  root.destroy();
  return ratio;
});

figure('Memory that a node at rest takes in a frame', { unit: 'bytes', aim: 1 }, async () => {
  const { root } = openScenes();
  const added = async (nodes: readonly Node[]) => {
    for (const node of nodes) root.addChild(node);
    for (let i = 0; i < 50; i++) showOurs();
    return allocatedBy(showOurs, 200);
  };
  const few = await added(MANY.slice(0, 100).map(ours));
  const many = await added(MANY.map(ours));
  root.destroy();
  return Math.max(0, many - few) / MANY.length;
});

/** 40 rows, each with a picture of its own and four more on it: 200 nodes. */
const ROWS = MANY.slice(0, 40);
const CELLS = MANY.slice(0, 4);

figure('Building and attaching a window of 200 nodes', { unit: '× bare PixiJS', aim: 1.5 }, () => {
  const { root, scene, finish } = openScenes();
  const buildOurs = () => {
    const window = new Node('window');
    for (const at of ROWS) {
      const row = ours(at);
      for (const cell of CELLS) row.addChild(ours(cell));
      window.addChild(row);
    }
    root.addChild(window);
  };
  const buildBare = () => {
    const window = new Container({ label: 'window' });
    for (const at of ROWS) {
      const row = new Container(at);
      row.addChild(bare({ x: 0, y: 0 }));
      for (const cell of CELLS) row.addChild(bare(cell));
      window.addChild(row);
    }
    scene.addChild(window);
  };
  return ratioOf(buildOurs, buildBare, () => {
    root.destroyChildren();
    for (const window of scene.removeChildren()) window.destroy({ children: true });
    showOurs();
    engine.renderer!.render(scene);
    finish();
  });
});
