import { spawn } from 'node:child_process';
import { request } from 'node:http';
import { join } from 'node:path';

// biome-ignore lint/suspicious/noExplicitAny: tests read any field of a response
type Json = any;

interface Answer {
  data?: Record<string, Json> | null;
  errors?: { message: string; extensions?: { code?: string } }[];
}

async function start(env: Record<string, string>) {
  const process = spawn(globalThis.process.execPath, ['--import', 'tsx', 'sandbox/main.ts'], {
    cwd: join(__dirname, '..'),
    env: { ...globalThis.process.env, ...env, PORT: '0' },
  });
  const origin = await new Promise<string>((resolve, reject) => {
    let errors = '';
    process.stderr.on('data', (text) => {
      errors += text;
    });
    process.stdout.on('data', (text) => resolve(/http:\/\/[^/]+/.exec(String(text))![0]));
    process.on('exit', () => reject(new Error(`The sandbox did not start: ${errors}`)));
  });
  return { origin, stop: () => process.kill() };
}

/** Starts a sandbox on a free port for one test file, and resets it before each test. */
export function testSandbox(env: Record<string, string> = {}) {
  let { origin, stop } = { origin: '', stop: () => true };
  beforeAll(async () => {
    ({ origin, stop } = await start(env));
  }, 30_000);
  beforeEach(() => post('/sandbox/reset'));
  afterAll(() => stop());

  // Uses Node's HTTP client, because `fetch` is React Native's in these tests. Returns the address of a redirect in
  // place of following it.
  const call = (method: string, path: string, body?: unknown, headers = {}) =>
    new Promise<Json>((resolve, reject) => {
      const sent = request(new URL(path, origin), { method, headers }, async (response) => {
        try {
          let text = '';
          for await (const part of response.setEncoding('utf8')) text += part;
          if (response.headers.location) return resolve(response.headers.location);
          resolve(text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text);
        } catch (error) {
          reject(error);
        }
      });
      sent.on('error', reject);
      sent.end(body === undefined || Buffer.isBuffer(body) ? body : JSON.stringify(body));
    });
  const get = (path: string) => call('GET', path);
  const post = (path: string, body: unknown = {}, headers = {}) => call('POST', path, body, headers);

  /** Uploads a file to a signed address. */
  const put = (address: string, file: Buffer) => call('PUT', address, file);

  /** Sends a GraphQL document. With `/vault/graphql` as `path` the vault replaces tokens by plain texts first. */
  async function send(document: string, input: unknown, { token = '', path = '/graphql' } = {}) {
    const headers: Record<string, string> = token ? { Authorization: token } : {};
    const response: Answer = await post(path, { query: document, variables: { input } }, headers);
    return { error: response.errors?.[0], ...Object.values(response.data ?? {})[0] };
  }

  /** Returns the result of a query, which can also be a list. */
  async function read(token: string, query: string, input?: unknown): Promise<Json> {
    const { data } = await post('/graphql', { query, variables: { input } }, { Authorization: token });
    return Object.values(data)[0];
  }

  const tokenOf = async (email: string): Promise<string> =>
    (await post('/sandbox/session', { email })).IdToken;

  /** Signs in a seeded user by first name, without a code. */
  async function signIn(name: string) {
    const token = await tokenOf(`${name}@kivo.test`);
    return {
      read: (query: string, input?: unknown) => read(token, query, input),
      send: (document: string, input?: unknown) => send(document, input, { token }),
    };
  }

  return {
    get,
    post,
    put,
    send,
    read,
    tokenOf,
    signIn,
    /** The last code that was sent to this phone number or e-mail. */
    codeFor: async (to: string): Promise<string> =>
      (await get(`/sandbox/inbox?to=${encodeURIComponent(to)}`))[0]?.code,
  };
}
