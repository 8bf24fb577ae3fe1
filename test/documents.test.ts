/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, type DocumentNode, getOperationAST, validate } from 'graphql';
import { MUTATION_START } from '../plugins/withEachMutationOnce';
import { graphQLFetcher } from '../src/api/graphQLFetcher';

const root = join(__dirname, '..');
const domains = join(root, 'sandbox/domains');
const schema = buildSchema(
  readdirSync(domains)
    .map((domain) => readFileSync(join(domains, domain, 'schema.graphql'), 'utf8'))
    .join('\n'),
);

const isDocument = (value: unknown): value is DocumentNode =>
  typeof value === 'object' && (value as DocumentNode | null)?.kind === 'Document';

const files = readdirSync(join(root, 'src/operations')).filter((name) => !name.endsWith('.d.ts'));
const documents = files.flatMap((file) =>
  Object.entries<unknown>(require(join(root, 'src/operations', file))).flatMap(([name, value]) =>
    isDocument(value) ? [{ name: `${file}: ${name}`, document: value }] : [],
  ),
);

test('every GraphQL document of the app is valid in the sandbox’s schema', () => {
  expect(documents.length).toBeGreaterThan(80);
  const faults = documents.flatMap(({ name, document }) =>
    validate(schema, document).map(({ message }) => `${name}: ${message}`),
  );
  expect(faults).toEqual([]);
});

test('the request of each mutation begins with the text by which Android recognises it, and no query does', async () => {
  jest.useFakeTimers();
  const http = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{"data":{}}'));
  for (const { name, document } of documents) {
    await graphQLFetcher(document as never, { bypassDedup: true });
    const { body, headers } = http.mock.lastCall![1]!;
    const isMutation = getOperationAST(document)?.operation === 'mutation';
    expect([name, String(body).startsWith(MUTATION_START)]).toEqual([name, isMutation]);
    expect(headers).toHaveProperty('Content-Type', 'application/json');
  }
  jest.useRealTimers();
});
