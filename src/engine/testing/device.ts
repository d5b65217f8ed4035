/**
 * Lets nodes be used in Node.js: PixiJS reads `navigator.userAgent` when it is loaded, and needs nothing else of a
 * browser until something is drawn. Tests have it; a script imports it.
 */
if (!('navigator' in globalThis))
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' }, configurable: true });
