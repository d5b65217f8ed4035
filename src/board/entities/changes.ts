/**
 * Counts every change of which entity stands where with which components. What is found by searching a grid
 * stays true until the count rises, so searches can be kept instead of repeated by each system of a pass.
 */
export const boardChanges = { count: 0 };
