import type { CommonServerOptions } from 'vite';

/**
 * Gives the game and the backend the same address, so that the browser needs no permission for requests between them.
 */
export const backendProxy = (port: number): NonNullable<CommonServerOptions['proxy']> => ({
  '/backend': { target: `http://127.0.0.1:${port}`, rewrite: (path) => path.replace(/^\/backend/, '') },
});
