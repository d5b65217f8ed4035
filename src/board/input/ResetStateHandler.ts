import type { Entity } from '../entities/Entity';
import type { StateName } from '../entities/State';
import type { World } from '../entities/World';

/** Judges whether what happened on the board ends the hold of an item. */
export interface ResetStateHandler<Item = unknown> {
  readonly handle: (held: Entity, records: readonly Item[]) => boolean;
}

/** Whether the hold of an item is over in this pass. */
export type HoldReset = (held: Entity, world: World) => boolean;

/** A state that ends a hold: any hold, or those that the handler finds to be meant. */
export const resetHold =
  <Item>(state: StateName<Item>, handler?: ResetStateHandler<NoInfer<Item>>): HoldReset =>
  (held, world) =>
    world.hasState([state]) && (handler?.handle(held, world.records(state)) ?? true);

/** Ends the hold of the item that the state speaks of. */
export class RemoveResetStateHandler implements ResetStateHandler<{ entity: Entity }> {
  handle(held: Entity, records: readonly { entity: Entity }[]): boolean {
    return records.some(({ entity }) => entity === held);
  }
}

interface EmitError {
  code: string | number | symbol;
  emitterEntity?: Entity;
}

/** Ends the hold of a generator that cannot go on, for the reasons that count. */
export class ValidateErrorResetStateHandler implements ResetStateHandler<EmitError> {
  readonly #codes: readonly EmitError['code'][];

  constructor({ checkEntityCodes = [] }: { checkEntityCodes?: readonly EmitError['code'][] } = {}) {
    this.#codes = checkEntityCodes;
  }

  handle(held: Entity, errors: readonly EmitError[]): boolean {
    return errors.some(({ code, emitterEntity }) => emitterEntity === held && this.#codes.includes(code));
  }
}
