/** Splits "merge/images/board/web" into the bundle's name and the path within the bundle. */
export function splitPath(path: string): [bundle: string, rest: string] {
  const [bundle = '', ...rest] = path.split('/');
  return [bundle, rest.join('/')];
}

export const lastSegment = (path: string): string => path.slice(path.lastIndexOf('/') + 1);
