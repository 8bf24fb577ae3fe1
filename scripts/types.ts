// Creates `src/operations/schema.d.ts` from the sandbox's GraphQL schema. The types of all documents are derived from
// it.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { minifyIntrospection, outputIntrospectionFile } from '@gql.tada/internal/introspection';
import { buildSchema, introspectionFromSchema } from 'graphql';

const folder = new URL('../sandbox/domains/', import.meta.url);
const target = new URL('../src/operations/schema.d.ts', import.meta.url);

const text = readdirSync(folder)
  .sort()
  .map((domain) => readFileSync(new URL(`${domain}/schema.graphql`, folder), 'utf8'))
  .join('\n');
const introspection = introspectionFromSchema(buildSchema(text), { descriptions: false });
writeFileSync(
  target,
  outputIntrospectionFile(minifyIntrospection(introspection), { fileType: '.d.ts', shouldPreprocess: true }),
);
