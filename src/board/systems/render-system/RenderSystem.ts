import type { StateName } from '../../entities/State';
import type { World } from '../../entities/World';
import { PipelineProcessSystem } from '../System';

/** Draws the entities of a world state. `records` is the payload as a list, as for a `GameActionBuilder`. */
export interface Renderer<Item = unknown> {
  readonly render: (records: readonly Item[]) => void;
}

export interface Rendering {
  readonly state: StateName;
  readonly render: (world: World) => void;
}

/**
 * An entry of the table of renderers. The compiler checks that the renderer fits the payload of the state.
 *
 *     rendering(EntitySystem.STATE_CREATE_ENTITY, new GridEntityRenderer(…)),
 */
export const rendering = <Item>(state: StateName<Item>, renderer: Renderer<NoInfer<Item>>): Rendering => ({
  state,
  render: (world) => renderer.render(world.records(state)),
});

export interface RenderSystemOptions {
  world: World;
  /** A board without a screen has no renderers. Several renderers of one state are called in this order. */
  renderers?: readonly Rendering[];
}

/**
 * Draws new entities in the pass that creates them. All later changes of their views are animations of
 * `GameActionSystem`.
 */
export class RenderSystem extends PipelineProcessSystem {
  #renderers: readonly Rendering[];

  constructor({ world, renderers = [] }: RenderSystemOptions) {
    super({ world });
    this.#renderers = renderers;
  }

  /** Replaces all renderers. */
  setRenderPipeline(renderers: readonly Rendering[]): void {
    this.#renderers = renderers;
  }

  override process(): boolean {
    this.render();
    return false;
  }

  override postProcess(): void {
    this.render();
  }

  /** Draws the states in the order in which they were set. */
  render(): void {
    if (this.#renderers.length === 0) return;
    for (const { type } of this.world.getEnabledComponent('state')?.states ?? [])
      for (const { state, render } of this.#renderers) if (state === type) this.#draw(state, render);
  }

  /** Logs the errors of a renderer, so that the rest is still drawn and the board is saved. */
  #draw(state: StateName, render: Rendering['render']): void {
    try {
      render(this.world);
    } catch (error) {
      console.error(`Renderer failed: ${String(state)}`, error);
    }
  }
}
