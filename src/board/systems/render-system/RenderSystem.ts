import type { State } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Draws what a world state tells of. */
export interface Renderer {
  render(state: State): void;
}

export interface RenderSystemOptions {
  world: World;
  /** By the state that each one draws. A play without a screen has none. */
  renderers?: ReadonlyMap<string | symbol, Renderer>;
}

/** The only place where the rules reach the board's views at once; all that moves is left to the game actions. */
export class RenderSystem extends PipelineProcessSystem {
  static readonly KEY = 'render';

  renderers: ReadonlyMap<string | symbol, Renderer>;

  constructor({ world, renderers = new Map() }: RenderSystemOptions) {
    super({ world });
    this.renderers = renderers;
  }

  override process(): boolean {
    this.render();
    return false;
  }

  override postProcess(): void {
    this.render();
  }

  render(): void {
    for (const state of this.world.getEnabledComponent('state')?.states ?? [])
      this.renderers.get(state.type)?.render(state);
  }
}
