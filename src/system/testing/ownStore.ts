/** Test files run side by side in one browser. Each gets a store of its own, as if it were another device. */
const device = crypto.randomUUID();
const open = indexedDB.open.bind(indexedDB);
indexedDB.open = (name, version) => open(`${name} of ${device}`, version);

export {};
