export interface EntityInfo {
  /** The line, such as "shipping-box". */
  readonly line: string;
  /** The level within the line. */
  readonly lineNumber: number;
}

/** Keeps the results, since orders ask for the same few hundred types at every touch. */
const known = new Map<string, EntityInfo | null>();

/**
 * Splits an item type such as "shipping-box-5" into line and level. Returns `null` if the type does not end in a level.
 */
export function getEntityInfo(type: string): EntityInfo | null {
  let info = known.get(type);
  if (info === undefined) known.set(type, (info = read(type)));
  return info;
}

function read(type: string): EntityInfo | null {
  const match = /([\w-]+)-(\d+)$/.exec(type);
  return match && { line: match[1]!, lineNumber: Number(match[2]) };
}
