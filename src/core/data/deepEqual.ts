/** Structural equality of plain data, in which `null` equals `undefined`. */
export function deepEqual(a: unknown, b: unknown): boolean {
  if (a === b || (a ?? b) == null) return true;
  if (!isObject(a) || !isObject(b)) return false;
  if (Array.isArray(a) !== Array.isArray(b)) return false;
  const fields = Object.keys(a);
  return fields.length === Object.keys(b).length && fields.every((field) => deepEqual(a[field], b[field]));
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
