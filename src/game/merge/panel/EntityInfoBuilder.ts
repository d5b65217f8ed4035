import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { StateName } from '#board/entities/State';
import type { World } from '#board/entities/World';
import type { InputType } from '#board/input/Input';
import type { AnimationGroups, GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { type EntityInfoStateData, readInput } from './EntityInfoState';

export interface EntityInfoBuilderOptions {
  readonly world: World;
  readonly show: (data: EntityInfoStateData) => void;
  /** The inputs after which there is something new to tell. */
  readonly updateInputs: readonly InputType[];
  /** The selected item has gone: nothing is selected. */
  readonly resetStates: readonly StateName[];
}

/** Keeps the info panel true to the selected item. What it tells is read at once, and shown in its turn. */
export class EntityInfoBuilder implements GameActionBuilder {
  constructor(private readonly options: EntityInfoBuilderOptions) {
    options.show({ input: '' });
  }

  readonly build = (): AnimationGroups => {
    const { world, show, resetStates } = this.options;
    const data = world.hasState(resetStates) ? { input: '' } : this.#readWorld();
    return data ? [[{ target: data.entity, animation: new FunctionAnimation(() => show(data)) }]] : [];
  };

  #readWorld(): EntityInfoStateData | null {
    const { world, updateInputs } = this.options;
    const { currentInput, prevInput } = world.getComponent('input') ?? {};
    if (!currentInput || !updateInputs.includes(currentInput.type)) return null;
    return {
      ...readInput(currentInput, world.getComponent('selectionState')?.currentState),
      prevData: prevInput ? readInput(prevInput) : undefined,
    };
  }
}
