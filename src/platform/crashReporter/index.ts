import { reportCall } from '../outside/outsideCalls';

export interface CrashUser {
  id: string;
  email?: string | null;
}

interface Breadcrumb {
  level: 'info';
  category: 'message';
  message: string;
  data?: Record<string, unknown>;
  timestamp: number;
}

const MAX_BREADCRUMBS = 100;

let breadcrumbs: Breadcrumb[] = [];
let user: CrashUser | null = null;

/** JavaScript can throw any value, and plain objects would become "[object Object]". */
const describe = (thrown: unknown) =>
  typeof thrown === 'object' && thrown !== null && !(thrown instanceof Error)
    ? JSON.stringify(thrown)
    : String(thrown);

/** Reports errors together with the events before them. */
export const crashReporter = {
  start: (options: { dsn?: string; tracesSampleRate: number; debug: boolean; environment: string }): void =>
    reportCall('crashReporter', 'start', { ...options, dsn: undefined }),
  setUser(next: CrashUser | null): void {
    user = next;
    reportCall('crashReporter', 'setUser', next?.id ?? null);
  },
  addBreadcrumb(breadcrumb: Breadcrumb): void {
    breadcrumbs = [...breadcrumbs.slice(1 - MAX_BREADCRUMBS), breadcrumb];
    reportCall('crashReporter', 'addBreadcrumb', breadcrumb);
  },
  captureException: (error: unknown, context?: unknown): void =>
    reportCall('crashReporter', 'captureException', describe(error), context, {
      user: user?.id,
      breadcrumbs,
    }),
  captureMessage: (message: string, context?: unknown): void =>
    reportCall('crashReporter', 'captureMessage', message, context, { user: user?.id, breadcrumbs }),
};
