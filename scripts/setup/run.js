import { spawn } from 'node:child_process';

/** Runs a command and shows its output. Resolves with the exit code. */
export function run(command, args, options = {}) {
  return new Promise((resolve) => {
    const child = spawn(command, args, {
      stdio: 'inherit',
      shell: process.platform === 'win32',
      ...options,
    });
    child.on('error', () => resolve(127));
    child.on('exit', (code, signal) => resolve(signal ? 1 : (code ?? 1)));
  });
}

/** Runs a command line tool of an installed package. */
export const runTool = (name, args, options) => run('npx', ['--no-install', name, ...args], options);
