// Starts the app for development with live reload, and the sandbox behind it.
import { createSocket } from 'node:dgram';
import { giveUp, needPort, start, testSettings } from './settings.mjs';

const port = Number(process.env.PORT ?? 8080);
const sandboxPort = port + 1;
await needPort(port);
await needPort(sandboxPort);

/**
 * Phones and simulators can't reach the sandbox as "localhost", so they use this machine's address in the network that
 * leads to the internet. Connecting a UDP socket selects that address without sending anything.
 */
const host = await new Promise((resolve) => {
  const socket = createSocket('udp4');
  socket.connect(9, '198.51.100.1', (error) => {
    resolve(error ? 'localhost' : socket.address().address);
    socket.close();
  });
});

// The schemas are read as files, not imported, so they have to be named.
const schemas = ['--include', 'sandbox/domains/*/schema.graphql'];
const sandbox = start('tsx', ['watch', '--clear-screen=false', ...schemas, 'sandbox/main.ts'], {
  env: { PORT: String(sandboxPort) },
  stdio: ['ignore', 'ignore', 'inherit'],
});
const metro = start('expo', ['start', '--web', '--port', String(port)], {
  env: {
    ...testSettings,
    EXPO_PUBLIC_API_URL: `http://${host}:${sandboxPort}`,
    EXPO_PUBLIC_DEVELOPER_PASSWORD: 'sandbox-4-all',
    BROWSER: 'none',
  },
  stdio: ['ignore', 'pipe', 'inherit'],
});
metro.stdout.on('data', (text) => /error|failed|unable/i.test(text) && process.stdout.write(text));
for (const child of [sandbox, metro]) child.on('exit', (code) => process.exit(code ?? 0));

/** Loads the bundle once before the address is printed, so that the first page load doesn't have to wait for it. */
async function warmUp(address) {
  for (let tries = 0; tries < 240; tries++) {
    const page = await fetch(address).then(
      (response) => response.text(),
      () => '',
    );
    const script = /<script src="([^"]+)"/.exec(page)?.[1];
    if (script) return (await fetch(new URL(script.replaceAll('&amp;', '&'), address))).text();
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  return giveUp('The app did not start within two minutes: run "npx expo start --web" to see why.');
}

const address = `http://localhost:${port}`;
await warmUp(address);
console.log(`Kivo is at ${address}`);
console.log(
  `People to sign in as, and the codes sent to them, are at http://localhost:${sandboxPort}/sandbox`,
);
