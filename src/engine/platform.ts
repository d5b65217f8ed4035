const agent = globalThis.navigator?.userAgent ?? '';

const SYSTEMS: readonly (readonly [name: string, sign: RegExp])[] = [
  ['android', /Android/],
  // Its tablets may report a desktop system; `isTouchMac` detects them.
  ['ios', /iPhone|iPad|iPod/],
  ['windows', /Windows/],
  ['macos', /Macintosh/],
  ['linux', /Linux/],
];

const isTouchMac = /Macintosh/.test(agent) && navigator.maxTouchPoints > 1;
const os = isTouchMac ? 'ios' : (SYSTEMS.find(([, sign]) => sign.test(agent))?.[0] ?? '');
const native = globalThis.nativePlugins !== undefined;

/** Where the game runs. Within a phone's app it counts as native and mobile, not as a browser. */
export const platform = { browser: !native, native, mobile: os === 'android' || os === 'ios', os };
