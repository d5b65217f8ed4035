/** Resolves after all promises that can already continue have done so. */
export const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));
