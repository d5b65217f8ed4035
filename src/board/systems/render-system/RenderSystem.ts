import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Draws what a state tells of: it gets the payload as a list, like a `GameActionBuilder`. */
export interface Renderer<Item = unknown> {
  readonly render: (records: readonly Item[]) => void;
}

export interface Rendering {
  readonly state: StateName;
  readonly render: (world: World) => void;
}

/**
 * An entry of the table of renderers. The compiler finds a renderer that does not fit what the state holds.
 *
 *     rendering(EntitySystem.STATE_CREATE_ENTITY, new GridEntityRenderer(…)),
 */
export const rendering = <Item>(state: StateName<Item>, renderer: Renderer<NoInfer<Item>>): Rendering => ({
  state,
  render: (world) => renderer.render(world.records(state)),
});

export interface RenderSystemOptions {
  world: World;
  /** Those of one state draw in the order of the list. A play without a screen has none. */
  renderers?: readonly Rendering[];
}

/** The only place where the rules reach the board's views at once; all that moves is left to the game actions. */
export class RenderSystem extends PipelineProcessSystem {
  readonly #renderers: readonly Rendering[];

  constructor({ world, renderers = [] }: RenderSystemOptions) {
    super({ world });
    this.#renderers = renderers;
  }

  override process(): boolean {
    this.render();
    return false;
  }

  override postProcess(): void {
    this.render();
  }

  /** In the order in which the states were first told. */
  render(): void {
    if (this.#renderers.length === 0) return;
    for (const { type } of this.world.getEnabledComponent('state')?.states ?? [])
      for (const { state, render } of this.#renderers) if (state === type) this.#draw(state, render);
  }

  /** What cannot be drawn must cost the player neither the rest of the picture nor the save of the board. */
  #draw(state: StateName, render: Rendering['render']): void {
    try {
      render(this.world);
    } catch (error) {
      console.error(`Renderer failed: ${String(state)}`, error);
    }
  }
}
