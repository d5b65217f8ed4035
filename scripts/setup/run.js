import { spawn } from 'node:child_process';

/** On Windows, "npm" and "npx" are scripts that only a shell can start. It splits at blanks what is not in quotes. */
const start = (command, args, options) =>
  process.platform === 'win32' && command !== process.execPath
    ? spawn([command, ...args.map((it) => `"${it}"`)].join(' '), { ...options, shell: true })
    : spawn(command, args, options);

/** Runs a command and shows its output. Resolves with the exit code. */
export function run(command, args, options = {}) {
  return new Promise((resolve) => {
    const child = start(command, args, { stdio: 'inherit', ...options });
    child.on('error', () => resolve(127));
    child.on('exit', (code, signal) => resolve(signal ? 1 : (code ?? 1)));
  });
}

/** Runs a command line tool of an installed package. */
export const runTool = (name, args, options) => run('npx', ['--no-install', name, ...args], options);
