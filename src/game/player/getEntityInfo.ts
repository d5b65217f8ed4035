export interface EntityInfo {
  /** The family. */
  readonly line: string;
  /** The level within it. */
  readonly lineNumber: number;
}

/** Orders ask for the same few hundred types at every touch. */
const known = new Map<string, EntityInfo | null>();

/** Reads an item type such as "shipping-box-5"; null for a name that does not end in a level. */
export function getEntityInfo(type: string): EntityInfo | null {
  let info = known.get(type);
  if (info === undefined) known.set(type, (info = read(type)));
  return info;
}

function read(type: string): EntityInfo | null {
  const match = /([\w-]+)-(\d+)$/.exec(type);
  return match && { line: match[1]!, lineNumber: Number(match[2]) };
}
