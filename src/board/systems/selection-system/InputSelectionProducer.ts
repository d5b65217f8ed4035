import type { Selection } from '../../components/SelectionStateComponent';
import type { World } from '../../entities/World';
import { Input } from '../../input/Input';
import { InputSystem } from '../../input/InputSystem';
import type { SelectionProducer } from './SelectionSystem';

export interface InputSelectionProducerOptions {
  /** Whether inputs that a handler has handled select items, too. */
  permanent?: boolean;
  inputTypes?: readonly (string | symbol)[];
}

/**
 * Selects the item that the player touches. Inputs of other types end the selection, except for the start and the end
 * of a hold, after which the held item is still selected.
 */
export class InputSelectionProducer implements SelectionProducer {
  static readonly SOURCE_INPUT_RAW = Symbol('InputSelectionProducer.SOURCE_INPUT_RAW');
  static readonly SOURCE_INPUT_HOLD_START = Symbol('InputSelectionProducer.SOURCE_INPUT_HOLD_START');
  static readonly SOURCE_INPUT_HOLD_END = Symbol('InputSelectionProducer.SOURCE_INPUT_HOLD_END');
  static readonly SOURCE_INPUT_DRAG = Symbol('InputSelectionProducer.SOURCE_INPUT_DRAG');
  static readonly SOURCE_INPUT_DRAG_START = Symbol('InputSelectionProducer.SOURCE_INPUT_DRAG_START');
  static readonly SOURCE_INPUT_DRAG_ENTER = Symbol('InputSelectionProducer.SOURCE_INPUT_DRAG_ENTER');
  static readonly SOURCE_INPUT_DRAG_LEAVE = Symbol('InputSelectionProducer.SOURCE_INPUT_DRAG_LEAVE');
  static readonly SOURCE_INPUT_DROP = Symbol('InputSelectionProducer.SOURCE_INPUT_DROP');

  static readonly INPUT_SOURCE_MAP: ReadonlyMap<string | symbol, symbol> = new Map([
    [Input.TYPE_RAW, this.SOURCE_INPUT_RAW],
    [Input.TYPE_HOLD_START, this.SOURCE_INPUT_HOLD_START],
    [Input.TYPE_HOLD_END, this.SOURCE_INPUT_HOLD_END],
    [Input.TYPE_DRAG, this.SOURCE_INPUT_DRAG],
    [Input.TYPE_DRAG_START, this.SOURCE_INPUT_DRAG_START],
    [Input.TYPE_DRAG_ENTER, this.SOURCE_INPUT_DRAG_ENTER],
    [Input.TYPE_DRAG_LEAVE, this.SOURCE_INPUT_DRAG_LEAVE],
    [Input.TYPE_DROP, this.SOURCE_INPUT_DROP],
  ]);

  readonly #permanent: boolean;
  readonly #inputTypes: readonly (string | symbol)[];

  constructor({ permanent = false, inputTypes = [Input.TYPE_RAW] }: InputSelectionProducerOptions = {}) {
    this.#permanent = permanent;
    this.#inputTypes = inputTypes;
  }

  produce(world: World): Selection | null {
    const input = world.getState(InputSystem.STATE)?.data.input;
    if (!input) return null;
    const { currentInput, isHandled } = input;
    if (currentInput?.type === Input.TYPE_HOLD_START || currentInput?.type === Input.TYPE_HOLD_END)
      return null;
    if (!currentInput || (isHandled && !this.#permanent)) return {};
    if (!this.#inputTypes.includes(currentInput.type)) return {};
    const { cell } = currentInput.data;
    const entity = cell?.getEntity();
    if (!cell || !entity?.hasEnabledComponent('selection')) return {};
    return { source: InputSelectionProducer.INPUT_SOURCE_MAP.get(currentInput.type), cell, entity };
  }
}
