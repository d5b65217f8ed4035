import { Matrix } from 'pixi.js';
import type { Vec2 } from '../geometry';
import { Component } from '../nodes/Component';
import type { Node } from '../nodes/Node';
import { screen } from '../screen';
import { stage } from './stage';

/** Draws `root` and its descendants as seen from the camera's node. The positions of the nodes shown do not change. */
export class Camera extends Component {
  /** Without one, the camera shows nothing. */
  root: Node | null = null;
  /** Nodes of these groups are seen through this camera too, wherever they are in the tree. */
  groups: string[] = [];
  /** Larger is closer. */
  zoomRatio = 1;
  #endings: (() => void)[] = [];

  override onLoad(): void {
    const cover = () => this.node.setSize(screen.visible.width, screen.visible.height);
    cover();
    this.#endings = [screen.on('resize', cover), screen.on('design-changed', cover)];
  }

  override onEnable(): void {
    stage.cameras.add(this);
  }

  override onDisable(): void {
    stage.cameras.delete(this);
  }

  override onDestroy(): void {
    for (const end of this.#endings) end();
  }

  /** Converts world to screen coordinates, which are design units from the lower left corner. */
  matrix(): Matrix {
    const { x, y } = this.node.toWorld();
    const { width, height } = screen.visible;
    const zoom = this.zoomRatio;
    return new Matrix(zoom, 0, 0, zoom, width / 2 - x * zoom, height / 2 - y * zoom);
  }

  toScreen(world: Vec2): Vec2 {
    const { x, y } = this.matrix().apply(world);
    return { x, y };
  }

  toWorld(point: Vec2): Vec2 {
    const { x, y } = this.matrix().applyInverse(point);
    return { x, y };
  }
}
