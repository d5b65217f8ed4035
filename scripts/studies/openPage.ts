// Changes the progress of a device to the beginning of a page of the story, or to one of its tasks:
// npx tsx scripts/studies/openPage.ts http://localhost:8080 DEVICE 12 107
// The browser stores the id of its device in IndexedDB, under "deviceId". Without an address, the script prints the
// progress file.
import '#engine/testing/device';
import { progressBefore } from '../content/story/progressBefore';
import { bringPlayer } from './bringPlayer';

const given = process.argv.slice(2);
const [address, device] = given[0]?.startsWith('http') ? given.splice(0, 2) : [];
const [page, task] = given;
const progress = progressBefore(Number(page), task === undefined ? undefined : Number(task));
if (address && device) {
  await bringPlayer(address, device, progress);
  console.log(`Load the game again: it is at page ${page}.`);
} else console.log(JSON.stringify(progress, null, 2));
