import { Component } from '../entities/Component';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    render: RenderComponent;
  }
}

/** The view of an entity. */
interface RenderedNode {
  /** In the coordinates of the grid, which those of `InputData.position` are as well. */
  readonly position: { readonly x: number; readonly y: number };
  destroy(): void;
}

export class RenderComponent extends Component {
  static readonly KEY = 'render';

  readonly type: string;
  readonly decorators: readonly string[];
  node: RenderedNode | null = null;

  constructor({ type = 'entity', decorators = [] }: { type?: string; decorators?: readonly string[] } = {}) {
    super();
    this.type = type;
    this.decorators = decorators;
  }
}
