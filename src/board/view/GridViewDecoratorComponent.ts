import { Component } from '#engine/nodes/Component';
import type { Grid } from '../entities/Grid';

/** Draws parts of a board other than its cells and items. */
export abstract class GridViewDecoratorComponent extends Component {
  /** Called whenever the whole board has been drawn. */
  abstract render(grid: Grid): void;
}
