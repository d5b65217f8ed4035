import type { Entity } from '../entities/Entity';

/** Judges whether what happened on the board ends the hold of an item. */
export interface ResetStateHandler<Item extends object = object> {
  handle(held: Entity, records: readonly Item[]): boolean;
}

export class RemoveResetStateHandler implements ResetStateHandler<{ entity: Entity }> {
  handle(held: Entity, records: readonly { entity: Entity }[]): boolean {
    return records.some(({ entity }) => entity === held);
  }
}

interface EmitError {
  code: string | number | symbol;
  emitterEntity: Entity;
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
