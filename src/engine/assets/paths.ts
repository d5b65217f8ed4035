/** The bundle that a path begins with, and the way from there: "merge/images/board/web". */
export function splitPath(path: string): [bundle: string, rest: string] {
  const [bundle = '', ...rest] = path.split('/');
  return [bundle, rest.join('/')];
}

export const lastSegment = (path: string): string => path.slice(path.lastIndexOf('/') + 1);
