import { GraphQLError } from 'graphql';

/** The backend's "no", with the code that the app may act on. */
export class Refusal extends GraphQLError {
  constructor(message: string, code?: string) {
    super(message, { extensions: code ? { code } : {} });
  }
}
