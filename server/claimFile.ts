import { createHash } from 'node:crypto';
import { mkdirSync, rmSync, statSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout } from 'node:timers/promises';

type Release = () => Promise<void>;

/** Systems limit the path of a socket to about this many bytes, and Node.js may cut off the rest. */
const LONGEST_ADDRESS = 100;

/**
 * Makes sure that only one program writes a file. Returns a function that releases it, or null if another program has
 * it. The claim is a local socket, beside the file or, where there can be none, among the temporary files. It accepts
 * connections only while its program runs: after a kill, the next program can take the file at once.
 */
export async function claimFile(file: string): Promise<Release | null> {
  const name = createHash('sha256').update(path.resolve(file)).digest('hex').slice(0, 16);
  if (process.platform === 'win32') {
    // Windows removes a pipe together with its program.
    const pipe = `\\\\.\\pipe\\${name}`;
    return (await answers(pipe)) ? null : listen(pipe);
  }
  mkdirSync(path.dirname(file), { recursive: true });
  const beside = path.relative('', `${file}.claim`);
  const elsewhere = path.join(tmpdir(), `${name}.claim`);
  if (Buffer.byteLength(beside) > LONGEST_ADDRESS) return claim(elsewhere);
  return claim(beside).catch((error: NodeJS.ErrnoException) => {
    // Where this program may not write, it cannot store the file either.
    if (error.code === 'EACCES') throw error;
    // Some drives cannot hold sockets, such as those of Windows in Linux.
    return claim(elsewhere);
  });
}

async function claim(address: string): Promise<Release | null> {
  const release = await listen(address);
  if (release) return release;

  const madeAt = () => statSync(address, { throwIfNoEntry: false })?.ctimeMs;
  const found = madeAt();
  if (await answers(address)) return null;
  // A program that was killed could not remove its socket. Others may notice that at the same time, and the pause lets
  // all of them remove the old socket before one makes a new one. If the socket is another one by now, a program that
  // came later has made it.
  if (madeAt() === found) rmSync(address, { force: true });
  await setTimeout(200);
  return listen(address);
}

/** Returns null if the address is in use. */
function listen(address: string): Promise<Release | null> {
  return new Promise((resolve, reject) => {
    const server = createServer((visitor) => visitor.end());
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(null) : reject(error),
    );
    server.listen(address, () => resolve(() => new Promise((closed) => server.close(() => closed()))));
    // The socket must not keep the program running.
    server.unref();
  });
}

function answers(address: string): Promise<boolean> {
  return new Promise((resolve) => {
    const visit = connect(address);
    visit.once('connect', () => {
      visit.destroy();
      resolve(true);
    });
    // A paused program accepts nothing, and too many visitors wait for it.
    visit.once('error', (error: NodeJS.ErrnoException) => resolve(error.code === 'EAGAIN'));
  });
}
