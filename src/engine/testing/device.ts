/**
 * Must be imported first by tests that use nodes in Node.js: PixiJS reads `navigator.userAgent` when it is loaded. It
 * needs nothing else of a browser until something is drawn.
 */
if (!('navigator' in globalThis))
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' }, configurable: true });
