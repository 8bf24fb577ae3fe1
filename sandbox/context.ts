import type { Open } from './money/open';
import { openFor } from './money/openFor';
import type { Person } from './people/person';
import { Refusal } from './refusal';
import type { World } from './world';

/** What a resolver knows about the call it answers. */
export interface Context {
  world: World;
  token: string | undefined;
  /** The address under which the app reached us. */
  origin: string;
}

/** The person who calls; without one the call is refused. */
export function caller({ world, token }: Context): Person {
  const person = world.personOf(token);
  if (!person) throw new Refusal('Invalid access token');
  return person;
}

/** The person who calls, with all that is needed to move the person's money. */
export const open = (context: Context): Open<Person> => openFor(context.world, caller(context));

/** The input of an operation, with its fields as the sender named them. */
export interface Input<T> {
  input?: Partial<T> | null;
}
