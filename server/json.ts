import { Refusal } from './Refusal';

export type JsonRecord = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is JsonRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text, (key, value: unknown) => {
      checkName(key);
      return value;
    });
  } catch (error) {
    if (error instanceof Refusal) throw error;
    throw new Refusal(400, 'The body is no JSON');
  }
}

export function expectRecord(value: unknown): JsonRecord {
  if (!isRecord(value)) throw new Refusal(400, 'A record is expected');
  return value;
}

/** Refuses a name that would reach the prototype of a record. */
export function checkName(name: string): void {
  if (name === '__proto__') throw new Refusal(400, `Not a name: ${name}`);
}
