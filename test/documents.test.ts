/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, type DocumentNode, validate } from 'graphql';

const root = join(__dirname, '..');
const domains = join(root, 'sandbox/domains');
const schema = buildSchema(
  readdirSync(domains)
    .map((domain) => readFileSync(join(domains, domain, 'schema.graphql'), 'utf8'))
    .join('\n'),
);

const isDocument = (value: unknown): value is DocumentNode =>
  typeof value === 'object' && (value as DocumentNode | null)?.kind === 'Document';

test('every GraphQL document of the app is valid in the sandbox’s schema', () => {
  const files = readdirSync(join(root, 'src/operations')).filter((name) => !name.endsWith('.d.ts'));
  const documents = files.flatMap((file) =>
    Object.entries<unknown>(require(join(root, 'src/operations', file))).flatMap(([name, value]) =>
      isDocument(value) ? [{ name: `${file}: ${name}`, document: value }] : [],
    ),
  );
  expect(documents.length).toBeGreaterThan(80);
  const faults = documents.flatMap(({ name, document }) =>
    validate(schema, document).map(({ message }) => `${name}: ${message}`),
  );
  expect(faults).toEqual([]);
});
