import { createHash } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import path from 'node:path';

/**
 * Makes sure that only one program writes a file. Returns a function that releases it, and rejects if another program
 * has it. The claim is a local socket beside the file, which accepts connections only while its program runs: after a
 * kill, the next program can take the file at once.
 */
export async function claimFile(file: string): Promise<() => Promise<void>> {
  const isWindows = process.platform === 'win32';
  const name = createHash('sha256').update(path.resolve(file)).digest('hex');
  // The path is relative, since systems limit the path of a socket to about a hundred characters.
  const address = isWindows ? `\\\\.\\pipe\\${name}` : path.relative('', `${file}.claim`);

  if (await answers(address)) throw new Error(`Another server is at work with the file ${file}`);
  if (!isWindows) {
    mkdirSync(path.dirname(file), { recursive: true });
    rmSync(address, { force: true });
  }
  const claim = createServer((visitor) => visitor.end());
  await new Promise<void>((resolve, reject) => claim.once('error', reject).listen(address, resolve));
  // The socket must not keep the program running.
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
