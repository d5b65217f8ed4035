/**
 * The JSON text of a value. One that JSON refuses, such as a circle, has none: then there is a warning with the name, and
 * everything else can be saved.
 */
export function jsonText(value: unknown, name: string): string | undefined {
  try {
    return JSON.stringify(value);
  } catch (reason) {
    console.warn(`Cannot be saved: ${name}`, reason);
    return undefined;
  }
}
