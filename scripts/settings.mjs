// Shared by all scripts: the settings of development and test builds, and functions that run commands.
import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createServer } from 'node:net';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/** These values are public, so builds that use them must never be released. */
export const testSettings = {
  EXPO_PUBLIC_STORAGE_KEY: 'develop-localhost-settings',
  EXPO_PUBLIC_ENVIRONMENT_TOKEN: 'sandbox-environment',
  EXPO_PUBLIC_UPDATE_KEY: '4499a0205f7ab14f4e7aeab44d7ef565963dc2c509e8f2f9efeedc970db4d1bb',
  EXPO_PUBLIC_SANDBOX: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
};

/** Ends the script with a message that says what to do. */
export function giveUp(message) {
  console.error(message);
  process.exit(1);
}

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  giveUp(`Kivo needs Node 20.19 or later, this is ${process.versions.node}: install a newer one.`);
}
if (!existsSync(`${root}node_modules/expo`)) giveUp('The packages are missing: run "npm ci" first.');

export async function needPort(port) {
  const server = createServer();
  await new Promise((resolve) => {
    server.once('error', () =>
      giveUp(`Port ${port} is busy: stop what uses it, or choose another with PORT=….`),
    );
    server.listen(port, resolve);
  });
  await new Promise((resolve) => server.close(resolve));
}

/** Starts a tool from `node_modules`. It's stopped when this script ends. */
export function start(tool, args, { env = {}, stdio = 'inherit', cwd = root } = {}) {
  const child = spawn(`${root}node_modules/.bin/${tool}`, args, {
    cwd,
    env: { ...process.env, ...env },
    stdio,
  });
  process.on('exit', () => child.kill());
  return child;
}

export function run(tool, args, options) {
  return new Promise((resolve, reject) => {
    let output = '';
    const child = start(tool, args, { ...options, stdio: ['ignore', 'pipe', 'pipe'] });
    child.stdout.on('data', (text) => (output += text));
    child.stderr.on('data', (text) => (output += text));
    child.on('exit', (code) =>
      code === 0 ? resolve(output) : reject(new Error(`${tool} ${args[0]} failed:\n${output}`)),
    );
  });
}

for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));
