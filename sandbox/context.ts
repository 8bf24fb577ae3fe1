import type { Open } from './money/open';
import { openFor } from './money/openFor';
import type { Person } from './people/person';
import { Refusal } from './refusal';
import type { World } from './world';

/** The request that a resolver responds to. */
export interface Context {
  world: World;
  token: string | undefined;
  /** The address at which the app reached the sandbox. */
  origin: string;
}

/** The current user. Requests without a valid token are refused. */
export function caller({ world, token }: Context): Person {
  const person = world.personOf(token);
  if (!person) throw new Refusal('Invalid access token');
  return person;
}

/** The current user with everything that is needed to move their money. */
export const open = (context: Context): Open<Person> => openFor(context.world, caller(context));

/** The input of an operation. All fields are optional, because the client may leave them out. */
export interface Input<T> {
  input?: Partial<T> | null;
}
