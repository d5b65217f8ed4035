// Takes a device to the beginning of a page of the story: npx tsx scripts/studies/openPage.ts http://localhost:8080 DEVICE 12
// The browser keeps the id of its device in IndexedDB, under "deviceId". Without an address, the progress file is printed.
import { progressBefore } from '../content/story/progressBefore';

async function send(address: string, method: string, path: string, body: object): Promise<unknown> {
  const headers = { 'Content-Type': 'application/json' };
  const response = await fetch(`${address}/backend${path}`, { method, headers, body: JSON.stringify(body) });
  if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`);
  return response.json();
}

const [address, device, page = address] = process.argv.slice(2);
const progress = progressBefore(Number(page));
if (address && device) {
  const { token } = (await send(address, 'POST', '/auth', { type: 'device', userId: device })) as {
    token: string;
  };
  await send(address, 'PUT', `/progress/import?token=${token}`, progress);
  console.log(`Load the game again: it is at page ${page}.`);
} else console.log(JSON.stringify(progress, null, 2));
