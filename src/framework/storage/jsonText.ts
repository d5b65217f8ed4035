/**
 * The JSON text of a value. If there is none, for example for a circular structure, it logs a warning with the name, so
 * that everything else can still be saved.
 */
export function jsonText(value: unknown, name: string): string | undefined {
  try {
    return JSON.stringify(value);
  } catch (reason) {
    console.warn(`Cannot be saved: ${name}`, reason);
    return undefined;
  }
}
