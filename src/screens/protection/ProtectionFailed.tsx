import type { GraphQLFailure } from '../../api/graphQLFetcher';
import { LoadFailed } from '../../components/status/LoadFailed';

interface ProtectionFailedProps {
  /** What didn't load, unless the backend says why. */
  message: string;
  error?: GraphQLFailure;
  onRetry: () => unknown;
  compact?: boolean;
}

/** A refusal in the backend's own words. */
export const refusalIn = (error?: GraphQLFailure): string | undefined =>
  error && !error.isUnanswered && !error.statusCode ? error.message : undefined;

/** Takes the place of what is watched, where it couldn't be loaded. */
export const ProtectionFailed = ({ message, error, ...props }: ProtectionFailedProps) => (
  <LoadFailed {...props} message={refusalIn(error) ?? message} />
);
