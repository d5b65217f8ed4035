/**
 * Imported first by tests that build nodes in Node.js: PixiJS asks for the browser's name when it is loaded,
 * and needs nothing else of it until something is drawn.
 */
if (!('navigator' in globalThis))
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' }, configurable: true });
