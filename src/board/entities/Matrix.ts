/** A table of rows × cols slots, read and written as `matrix[row][col]`. */
export type Matrix<T> = T[][];

export const createMatrix = <T>(rows: number, cols: number, fill: T): Matrix<T> =>
  Array.from({ length: rows }, () => Array.from({ length: cols }, () => fill));
