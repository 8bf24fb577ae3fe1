import { initGraphQLTada, type ResultOf, type VariablesOf } from 'gql.tada';
import type { introspection } from './schema';

export type { ResultOf, VariablesOf };

/** Answers that the backend declares as one bare JSON value get a scalar of their own there and a type here. */
interface Scalars {
  GraphQLJSON: unknown;
}

export const graphql = initGraphQLTada<{ introspection: introspection; scalars: Scalars }>();
