// The sandbox: a server that replaces the backend and all outside services. It keeps its data in memory, so each start
// begins with the same users.
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { execute, type GraphQLRequest, operationOf } from './api';
import { appFile } from './appFile';
import { faqs, notices } from './content/content';
import { banksFor } from './domains/banks/linking';
import {
  type DriveToPlay,
  forgetDrives,
  nextDrive,
  playDrive,
  takeDrive,
} from './domains/drive/playedDrives';
import { metaInfo } from './domains/plans/metaInfo';
import {
  addInAppMessage,
  inAppMessagesFor,
  nextMessage,
  type PushMessage,
  push,
  recordCalls,
  recordedCalls,
  resetOutside,
} from './outside';
import { drivePage } from './pages/drive';
import { partnerAt } from './pages/partners';
import { peoplePage } from './pages/people';
import { addressBook } from './people/send';
import { pictures } from './pictures/pictures';
import { find, suggest } from './places';
import { codeOf, packageOf, type Update } from './updates';
import { type Answers, type Switch, World } from './world';

const port = Number(process.env.PORT ?? 8081);
const HTML = 'text/html; charset=utf-8';
const MAX_BODY = 5_000_000;
let world = new World();

interface Reply {
  status?: number;
  type?: string;
  body: unknown;
  headers?: Record<string, string>;
}

/** Thrown when a request was executed but its response must get lost. */
const LOST = Symbol('lost');

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += part.length;
    if (size > MAX_BODY) throw new Error('The request is too large');
    parts.push(part);
  }
  return Buffer.concat(parts);
}
const readJson = async <T = Record<string, unknown>>(request: IncomingMessage): Promise<T> =>
  JSON.parse((await readBody(request)).toString() || '{}');

/** Applies the outcome that a test has set for this request with `/sandbox/next`. */
async function withSwitch(names: string[], isGraphQL: boolean, work: () => Promise<Reply>): Promise<Reply> {
  const found = world.takeSwitch(...names);
  if (!found) return work();
  const { outcome, error = {}, ms } = found;
  if (outcome === 'refuse' && isGraphQL) {
    const { message = 'Refused', code } = error;
    return { body: { errors: [{ message, extensions: code ? { code } : {} }], data: null } };
  }
  if (outcome === 'deny') return { body: { data: { [names[0]!]: { success: false, ...error } } } };
  if (outcome === 'refuse' || outcome === 'fail') {
    return { status: error.status ?? 502, type: 'text/plain', body: error.message ?? 'Bad Gateway' };
  }
  if (outcome === 'hang') {
    await (ms === undefined ? new Promise(() => undefined) : sleep(ms));
    return work();
  }
  await work();
  if (error.status)
    return { status: error.status, type: HTML, body: `<h1>${error.message ?? 'Gateway Time-out'}</h1>` };
  throw LOST;
}

function graphQL(isVault: boolean) {
  return async (request: IncomingMessage, origin: string): Promise<Reply> => {
    const sent = (await readJson(request)) as GraphQLRequest;
    const operation = operationOf(sent);
    world.removeDeleted();
    const { headers, url = '' } = request;
    world.record({ operation, endpoint: url, headers, variables: sent.variables });
    const variables = isVault
      ? (world.revealAll(sent.variables) as GraphQLRequest['variables'])
      : sent.variables;
    const context = { world, token: headers.authorization, origin };
    return withSwitch([operation], true, async () => {
      const body = await execute({ ...sent, variables }, context);
      return { body: world.answers.hasTextFlags ? withTextFlags(body) : body };
    });
  };
}

const withTextFlags = (body: unknown) =>
  JSON.parse(
    JSON.stringify(body, (name, value) =>
      name === 'emailVerified' && typeof value === 'boolean' ? String(value) : value,
    ),
  );

/** The app tokenizes the month and the year of a card's expiry date separately. */
const aliasOf = (name: string, value: string) =>
  name === 'cardExp'
    ? value
        .split('/')
        .map((part) => world.alias(part))
        .join('/')
    : world.alias(value);

/** Replaces the values of a record by tokens, as the vault does. */
async function tokenize(request: IncomingMessage): Promise<Reply> {
  const values = await readJson(request);
  const path = new URL(request.url ?? '', 'http://sandbox').pathname;
  world.record({ operation: path, endpoint: path, headers: request.headers, variables: values });
  return withSwitch([path], false, async () => ({
    body: Object.fromEntries(
      Object.entries(values).map(([name, value]) => [name, value && aliasOf(name, String(value))]),
    ),
  }));
}

/** The real content service refuses queries that it doesn't know. */
const content = (path: string, body: object | undefined) =>
  withSwitch([path], false, async () =>
    body ? { body } : { status: 400, body: { message: 'The query is not understood' } },
  );

type Route = (request: IncomingMessage, origin: string, query: URLSearchParams) => Reply | Promise<Reply>;

const routes: Record<string, Route> = {
  'POST /graphql': graphQL(false),
  'POST /vault/graphql': graphQL(true),
  'POST /vault/collect': tokenize,
  'POST /vgsWebhook': tokenize,
  'GET /getMetaInfoV2': () =>
    withSwitch(['/getMetaInfoV2'], false, async () => ({
      body: { ...metaInfo(world.now()), ...world.meta },
    })),

  'GET /updates': (_, origin) =>
    world.update ? { body: packageOf(world.update, origin) } : { status: 204, body: undefined },
  'GET /updates/package': () =>
    withSwitch(['/updates/package'], false, async () =>
      world.update
        ? { type: 'application/octet-stream', body: codeOf(world.update) }
        : { status: 404, body: { message: 'No package waits' } },
    ),
  'POST /sandbox/update': async (request) => {
    world.update = (await readJson(request)) as unknown as Update;
    return { body: world.update };
  },

  'POST /outside': async (request) => {
    recordCalls(await readJson<Parameters<typeof recordCalls>[0]>(request));
    return { status: 204, body: undefined };
  },
  'GET /outside/messages': async (_, __, query) => {
    const message = await nextMessage(query.get('token') ?? '');
    return message ? { body: message } : { status: 204, body: undefined };
  },
  'GET /outside/inApp': (_, __, query) =>
    withSwitch(['/outside/inApp'], false, async () => ({
      body: { inAppMessages: inAppMessagesFor(query.get('userId')) },
    })),
  'GET /outside/places': (_, __, query) =>
    withSwitch(['/outside/places'], false, async () => ({
      body: query.has('id')
        ? find(query.get('id') ?? '')
        : suggest(query.get('input') ?? '', query.get('country') ?? ''),
    })),

  'POST /outside/driver': () => withSwitch(['/outside/driver'], false, async () => ({ body: {} })),
  'GET /outside/drives': async (_, __, query) => {
    const drive = await nextDrive(query.get('driver') ?? '');
    return drive ? { body: drive } : { status: 204, body: undefined };
  },
  'POST /outside/drives': async (request, _, query) => {
    const { id } = await readJson<{ id: string }>(request);
    return { body: { isTaken: takeDrive(world, query.get('driver') ?? '', id) } };
  },

  'GET /outside/banks': (_, __, query) =>
    withSwitch(['/outside/banks'], false, async () => ({ body: banksFor(query.get('token') ?? '') })),

  'PUT /uploads': (request, _, query) =>
    withSwitch(['/uploads'], false, async () =>
      world.uploads.take(query, await readBody(request), world.now())
        ? { body: {} }
        : { status: 403, body: { message: 'This address takes no file, or no longer' } },
    ),
  'GET /uploads': (_, __, query) => {
    const file = world.uploads.find(query.get('name'));
    return file ? { type: file.type, body: file.body } : { status: 404, body: { message: 'No such file' } };
  },

  'GET /api/faqs': (request) => content('/api/faqs', faqs(request.url ?? '')),
  'GET /api/apps': (request, origin) => content('/api/apps', notices(request.url ?? '', origin)),

  'GET /ip': () => ({ type: 'text/plain', body: '203.0.113.7' }),

  'GET /sandbox': () => ({ type: HTML, body: peoplePage(world) }),
  'GET /sandbox/people': () => ({
    body: world.people.map(({ story, detail }) => ({
      story,
      name: [detail.firstName, detail.lastName].filter(Boolean).join(' '),
      email: detail.email,
      phoneNumber: detail.phoneNumber,
    })),
  }),
  /** Browsers have no address book, so the app loads these contacts instead. */
  'GET /sandbox/contacts': () => ({ body: addressBook(world.people) }),
  'GET /sandbox/inbox': (_, __, query) => ({
    body: world.inbox.filter(({ to }) => !query.has('to') || to === query.get('to')),
  }),
  'GET /sandbox/calls': () => ({ body: world.calls }),
  /** The calls that the app made to outside services such as analytics. */
  'GET /sandbox/outside': (_, __, query) => ({ body: recordedCalls(query.get('service')) }),
  /** Sends a push message: `{notification: {title, body}, data, isPressed, token}`. */
  'POST /sandbox/push': async (request) => {
    const { token, ...message } = await readJson<PushMessage & { token?: string }>(request);
    return { body: { sentTo: push(message, token) } };
  },
  /**
   * Sends a user a message that opens inside the app: `{email}`, and any fields of the marketing service, such as
   * `{content: {html}, priorityLevel}`.
   */
  'POST /sandbox/message': async (request) => {
    const { email, ...fields } = await readJson(request);
    const userId = world.people.find(({ detail }) => detail.email === email)?.detail.userId;
    return userId
      ? { body: addInAppMessage(userId, fields) }
      : { status: 404, body: { message: 'Nobody has this e-mail' } };
  },
  'GET /sandbox/drive': () => ({ type: HTML, body: drivePage(world) }),
  /** Simulates a drive: `{email, miles, minutes, behaviour}`. It counts if the app of that user detects it. */
  'POST /sandbox/drive': async (request) => ({
    body: { isCounted: await playDrive(world, await readJson<DriveToPlay>(request)) },
  }),
  'POST /sandbox/reset': () => {
    resetOutside();
    forgetDrives();
    world = new World();
    return { body: {} };
  },
  'POST /sandbox/next': async (request) => {
    const next = (await readJson(request)) as unknown as Switch;
    world.switches.push(next);
    return { body: next };
  },
  /** Whether new users have to join the wait-list: `{isOn}`. */
  'POST /sandbox/waitlist': async (request) => {
    world.sendUsersToWaitlist = (await readJson(request)).isOn === true;
    return { body: { isOn: world.sendUsersToWaitlist } };
  },
  /** Changes the format of later responses: `{hasTextFlags, hasNewAliases}`. */
  'POST /sandbox/answers': async (request) => {
    Object.assign(world.answers, (await readJson(request)) as Answers);
    return { body: world.answers };
  },
  'POST /sandbox/clock': async (request) => {
    world.moveClock(Number((await readJson(request)).seconds) || 0);
    return { body: { now: new Date(world.now()) } };
  },
  'POST /sandbox/meta': async (request) => {
    Object.assign(world.meta, await readJson(request));
    return { body: world.meta };
  },
  /** Signs a user in without a code, for tests that start after the sign-in. */
  'POST /sandbox/session': async (request) => {
    const { email } = await readJson(request);
    const person = world.people.find(({ detail }) => detail.email === email);
    return person
      ? { body: world.signIn(person) }
      : { status: 404, body: { message: 'Nobody has this e-mail' } };
  },
};

async function reply(request: IncomingMessage): Promise<Reply> {
  const origin = `http://${request.headers.host ?? `localhost:${port}`}`;
  const url = new URL(request.url ?? '/', origin);
  const { pathname, searchParams } = url;
  const { method = 'GET' } = request;
  const route = routes[`${method} ${pathname}`];
  if (route) return route(request, origin, searchParams);
  const partner = partnerAt(pathname);
  // A HEAD request only checks whether the page exists, so it must not submit anything.
  if (partner)
    return withSwitch([pathname], false, async () => {
      const form = new URLSearchParams((await readBody(request)).toString());
      const result = partner({ world, method: method === 'HEAD' ? 'GET' : method, url, form });
      if (!result) return { status: 404, type: 'text/plain', body: 'Nothing here' };
      return typeof result === 'string'
        ? { type: HTML, body: result }
        : { status: 303, body: undefined, headers: { Location: result.location } };
    });
  if (method !== 'GET') return { status: 404, body: { message: 'Nothing here' } };
  const picture = /^\/(image|raw)\/upload\//.test(pathname) ? await pictures(pathname) : undefined;
  if (picture) return { ...picture, headers: { 'Cache-Control': 'max-age=86400' } };
  return (await appFile(pathname)) ?? { status: 404, type: 'text/plain', body: 'Nothing here' };
}

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Headers': '*, Authorization',
  'Access-Control-Allow-Methods': 'GET, POST, PUT',
};

function send(response: ServerResponse, { status = 200, type = 'application/json', body, headers }: Reply) {
  const size = Buffer.isBuffer(body) ? { 'Content-Length': String(body.length) } : {};
  response.writeHead(status, { 'Content-Type': type, ...size, ...CORS, ...headers });
  response.end(type === 'application/json' && body !== undefined ? JSON.stringify(body) : body);
}

const server = createServer(async (request, response) => {
  if (request.method === 'OPTIONS') return send(response, { status: 204, body: undefined });
  try {
    send(response, await reply(request));
  } catch (error) {
    // Sends the headers first, because browsers repeat a request that gets no response at all.
    if (error === LOST) response.writeHead(200, CORS).write('{', () => response.destroy());
    else send(response, { status: 400, body: { message: String(error) } });
  }
});

server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE' ? `Port ${port} is busy: choose another with PORT=….` : error.message,
  );
  process.exit(1);
});
server.listen(port, () => {
  // With port 0 the system chooses a free port.
  const address = server.address();
  const open = typeof address === 'object' && address ? address.port : port;
  const origin = `http://localhost:${open}`;
  if (process.env.APP_DIR) console.log(`Kivo is at ${origin}`);
  console.log(`People to sign in as, and the codes sent to them, are at ${origin}/sandbox`);
});
