import type { Entity } from '../entities/Entity';
import type { StateName } from '../entities/State';
import type { World } from '../entities/World';

/** Decides whether the records of a state end the hold of an item. */
export interface ResetStateHandler<Item = unknown> {
  readonly handle: (held: Entity, records: readonly Item[]) => boolean;
}

/** Returns whether the states of this pass end the hold of the item. */
export type HoldReset = (held: Entity, world: World) => boolean;

/** Lets a state end the hold of an item. With a handler, it does so only if the handler returns true. */
export const resetHold =
  <Item>(state: StateName<Item>, handler?: ResetStateHandler<NoInfer<Item>>): HoldReset =>
  (held, world) =>
    world.hasState([state]) && (handler?.handle(held, world.records(state)) ?? true);

/** Ends the hold if the held item is among the records. */
export class RemoveResetStateHandler implements ResetStateHandler<{ entity: Entity }> {
  handle(held: Entity, records: readonly { entity: Entity }[]): boolean {
    return records.some(({ entity }) => entity === held);
  }
}

interface EmitError {
  code: string | number | symbol;
  emitterEntity?: Entity;
}

/** Ends the hold if the held generator has failed with one of the given codes. */
export class ValidateErrorResetStateHandler implements ResetStateHandler<EmitError> {
  readonly #codes: readonly EmitError['code'][];

  constructor({ checkEntityCodes = [] }: { checkEntityCodes?: readonly EmitError['code'][] } = {}) {
    this.#codes = checkEntityCodes;
  }

  handle(held: Entity, errors: readonly EmitError[]): boolean {
    return errors.some(({ code, emitterEntity }) => emitterEntity === held && this.#codes.includes(code));
  }
}
