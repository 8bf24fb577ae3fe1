import { readdirSync, readFileSync } from 'node:fs';
import { buildSchema, graphql } from 'graphql';
import type { Context } from './context';
import { advance } from './domains/advance/resolvers';
import { auth } from './domains/auth/resolvers';
import { banks } from './domains/banks/resolvers';
import { budget } from './domains/budget/resolvers';
import { credit } from './domains/credit/resolvers';
import { drive } from './domains/drive/resolvers';
import { feed } from './domains/feed/resolvers';
import { inbox } from './domains/inbox/resolvers';
import { payments } from './domains/payments/resolvers';
import { plans } from './domains/plans/resolvers';
import { protection } from './domains/protection/resolvers';
import { rewards } from './domains/rewards/resolvers';
import { signup } from './domains/signup/resolvers';
import { tax } from './domains/tax/resolvers';
import { photo } from './domains/user/photo';
import { user } from './domains/user/resolvers';
import { wallet } from './domains/wallet/resolvers';
import { Refusal } from './refusal';

const folder = new URL('domains/', import.meta.url);
const schema = buildSchema(
  readdirSync(folder)
    .map((domain) => readFileSync(new URL(`${domain}/schema.graphql`, folder), 'utf8'))
    .join('\n'),
);

const resolvers = {
  ...user,
  ...plans,
  ...photo,
  ...auth,
  ...signup,
  ...banks,
  ...drive,
  ...wallet,
  ...payments,
  ...protection,
  ...inbox,
  ...advance,
  ...budget,
  ...feed,
  ...credit,
  ...rewards,
  ...tax,
};

const fields = [schema.getQueryType(), schema.getMutationType()].flatMap((type) =>
  Object.keys(type!.getFields()),
);
const missing = fields.filter((name) => !(name in resolvers));
if (missing.length) throw new Error(`Nothing answers ${missing.join(', ')}`);

export interface GraphQLRequest {
  query?: string;
  variables?: Record<string, unknown>;
  operationName?: string;
}

export async function execute(request: GraphQLRequest, context: Context) {
  const result = await graphql({
    schema,
    source: request.query ?? '',
    rootValue: resolvers,
    contextValue: context,
    variableValues: request.variables,
    operationName: request.operationName,
  });
  // The app can't distinguish a resolver that crashes from one that refuses the request, so its stack is printed here.
  for (const { originalError } of result.errors ?? [])
    if (originalError && !(originalError instanceof Refusal)) console.error(originalError);
  return result;
}

/** The name for logs and for `/sandbox/next`: the operation's name, or else its first field. */
export const operationOf = ({ query = '', operationName }: GraphQLRequest): string =>
  operationName ?? /\{\s*(\w+)/.exec(query)?.[1] ?? '';
