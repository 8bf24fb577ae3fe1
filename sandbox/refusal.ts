import { GraphQLError } from 'graphql';

/** An error that the app receives with its message and, if it has to react, a code. */
export class Refusal extends GraphQLError {
  constructor(message: string, code?: string) {
    super(message, { extensions: code ? { code } : {} });
  }
}
