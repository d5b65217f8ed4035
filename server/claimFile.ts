import { createHash } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import path from 'node:path';

/**
 * Makes this program the only one that writes a file, and returns a function that gives it up. Rejects while another
 * program has it. The claim is a local socket beside the file: it answers only as long as its program runs, so one
 * that was killed leaves nothing that would have to be tidied up by hand.
 */
export async function claimFile(file: string): Promise<() => Promise<void>> {
  const isWindows = process.platform === 'win32';
  const name = createHash('sha256').update(path.resolve(file)).digest('hex');
  // Relative, since systems allow a socket only some hundred characters.
  const address = isWindows ? `\\\\.\\pipe\\${name}` : path.relative('', `${file}.claim`);

  if (await answers(address)) throw new Error(`Another server is at work with the file ${file}`);
  if (!isWindows) {
    mkdirSync(path.dirname(file), { recursive: true });
    rmSync(address, { force: true });
  }
  const claim = createServer((visitor) => visitor.end());
  await new Promise<void>((resolve, reject) => claim.once('error', reject).listen(address, resolve));
  // It is not what keeps the program running.
  claim.unref();
  return () => new Promise((resolve) => claim.close(() => resolve()));
}

function answers(address: string): Promise<boolean> {
  return new Promise((resolve) => {
    const visit = connect(address);
    visit.once('connect', () => {
      visit.destroy();
      resolve(true);
    });
    visit.once('error', () => resolve(false));
  });
}
