import { spawn } from 'node:child_process';
import { request } from 'node:http';
import { join } from 'node:path';

// biome-ignore lint/suspicious/noExplicitAny: tests read whatever the backend answers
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

/** A sandbox of its own for one test file, on a port that is free; each test finds it as it starts. */
export function testSandbox(env: Record<string, string> = {}) {
  let { origin, stop } = { origin: '', stop: () => true };
  beforeAll(async () => {
    ({ origin, stop } = await start(env));
  }, 30_000);
  beforeEach(() => post('/sandbox/reset'));
  afterAll(() => stop());

  // Not by fetch: in these tests that is the phones' own. Where an answer only leads on, the address is returned.
  const call = (method: string, path: string, body?: unknown, headers = {}) =>
    new Promise<Json>((resolve, reject) => {
      const sent = request(new URL(path, origin), { method, headers }, async (answer) => {
        try {
          let text = '';
          for await (const part of answer.setEncoding('utf8')) text += part;
          if (answer.headers.location) return resolve(answer.headers.location);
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

  /** Sends a file to the address that was given for it. */
  const put = (address: string, file: Buffer) => call('PUT', address, file);

  /** Sends a document as the app does; `path` decides whether the vault stands between. */
  async function send(document: string, input: unknown, { token = '', path = '/graphql' } = {}) {
    const headers: Record<string, string> = token ? { Authorization: token } : {};
    const answer: Answer = await post(path, { query: document, variables: { input } }, headers);
    return { error: answer.errors?.[0], ...Object.values(answer.data ?? {})[0] };
  }

  /** What a query answers, also where that is a list. */
  async function read(token: string, query: string, input?: unknown): Promise<Json> {
    const { data } = await post('/graphql', { query, variables: { input } }, { Authorization: token });
    return Object.values(data)[0];
  }

  const tokenOf = async (email: string): Promise<string> =>
    (await post('/sandbox/session', { email })).IdToken;

  /** Somebody signed in without a code, by first name: what they read and send. */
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
    /** The code that went there last. */
    codeFor: async (to: string): Promise<string> =>
      (await get(`/sandbox/inbox?to=${encodeURIComponent(to)}`))[0]?.code,
  };
}
