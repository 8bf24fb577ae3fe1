import { print } from '@0no-co/graphql.web';
import type { TadaDocumentNode } from 'gql.tada';
import { config } from '../config/config';
import { version } from '../constants/build';
import { NO_RESPONSE, SESSION_ENDED } from '../constants/messages';
import { isConnected } from '../platform/connectivity';
import { appPlatform } from '../platform/device';
import { SecureStaticEnv } from '../stores/secureEnv';
import { stores } from '../stores/stores';
import { PushEvent } from '../telemetry/PushEvent';
import { fetchWithin, RESPONSE_TIMEOUT_MS } from '../utils/fetchWithin';
import { withoutGaps, withoutNulls } from '../utils/records';
import { checkIfDedupIntervalPassed, nameOf } from './repeatGuard';
import { clearSharedResponses } from './sharedResponses';

export interface GraphQLFailure {
  message?: string;
  /** The backend's error code. */
  code?: string;
  /** The HTTP status, if the request failed before it reached the backend, for example at a gateway. */
  statusCode?: number;
  /** The request was sent, but no response arrived. */
  isUnanswered?: true;
}

/**
 * Every outcome of a request: data, an error, or `undefined` if the phone is offline. `data` is null if the request was
 * skipped as a repeat.
 */
export type GraphQLFetchResult<T> =
  { data: T | null; isError?: undefined } | { isError: true; error: GraphQLFailure } | undefined;

export interface GraphQLFetchOptions<V = Record<string, unknown>> {
  /** The id token. It is sent without a "Bearer" prefix. */
  token?: string | null;
  variables?: V;
  /** Sends the request through the vault's proxy, which replaces aliases with the real values. */
  isVGS?: boolean;
  /** Called when the backend refuses the token. */
  onTokenExpiry?: () => Promise<unknown>;
  bypassDedup?: boolean;
  limitMs?: number;
}

interface ResponseBody<T> {
  data?: T;
  errors?: { message?: string; extensions?: { code?: string } }[];
  message?: string;
}

/** Whether the request was sent, but no response arrived. Offline, nothing is sent. */
export const isUnanswered = (response: GraphQLFetchResult<unknown>): boolean =>
  response?.isError === true && response.error.isUnanswered === true;

/**
 * Whether a mutation may have succeeded although it returned an error. Only an error from the backend itself, or a
 * gateway's 4xx status, means that nothing has changed.
 */
export function isUnknown(response: GraphQLFetchResult<unknown>): boolean {
  if (!response?.isError) return false;
  const { statusCode, isUnanswered } = response.error;
  return isUnanswered === true || (statusCode !== undefined && (statusCode < 400 || statusCode >= 500));
}

const TOKEN_REFUSED = ['jwt expired', 'Invalid access token', 'Context creation failed'];

function topSelection<T, V>(document: TadaDocumentNode<T, V>) {
  const definition = document.definitions[0];
  const selection =
    definition && 'selectionSet' in definition ? definition.selectionSet?.selections[0] : undefined;
  return selection && 'name' in selection ? selection : undefined;
}

const topField = <T, V>(document: TadaDocumentNode<T, V>): string | undefined =>
  topSelection(document)?.name.value;

/** The schema declares these as mutations, but they change nothing that queries return. */
const MUTATIONS_WITHOUT_CHANGES = [
  'manageSubscription',
  'initializeTaxFiling',
  'getColumnTaxReturn',
  'addColumnTaxEvent',
];

function isChange<T, V>(document: TadaDocumentNode<T, V>): boolean {
  const [definition] = document.definitions;
  const isMutation = !!definition && 'operation' in definition && definition.operation === 'mutation';
  return isMutation && !MUTATIONS_WITHOUT_CHANGES.includes(topField(document) ?? '');
}

/** In these responses null has a meaning, such as "no miles yet", or the app sends the whole record back later. */
const MEANINGFUL_NULLS = ['getKivodriverStatus', 'getIDPSummary', 'getPfmBudgetProjections'];

/**
 * Removes nulls that our types don't mention. Fields without subfields are arbitrary JSON, in which the backend may
 * send null for a missing value. Default values don't replace null, so screens would crash. In lists, nulls are always
 * removed.
 */
function withoutStrayNulls<T, V>(document: TadaDocumentNode<T, V>, data: T): T {
  const top = topSelection(document);
  const hasFields = !!top && 'selectionSet' in top && !!top.selectionSet;
  return hasFields || MEANINGFUL_NULLS.includes(top?.name.value ?? '')
    ? withoutGaps(data)
    : withoutNulls(data);
}

async function read<T>(response: Response) {
  const text = await response.text();
  let body: ResponseBody<T> = {};
  try {
    body = JSON.parse(text) ?? {};
  } catch {
    // Gateways send HTML pages. The status is enough to report these errors.
  }
  return { status: response.status, isOk: response.ok, body };
}

function post<T, V>(
  url: string,
  document: TadaDocumentNode<T, V>,
  { token, variables, limitMs = RESPONSE_TIMEOUT_MS }: GraphQLFetchOptions<V>,
) {
  const campaignId = stores.global.iterableCampaignId;
  return fetchWithin(limitMs, url, read<T>, {
    method: 'POST',
    headers: {
      appVersion: version,
      appPlatform,
      ...(campaignId ? { campaignId } : {}),
      ...(token ? { Authorization: token } : {}),
      'Content-Type': 'application/json',
    },
    body: JSON.stringify({ query: print(document), variables, operationName: nameOf(document) }),
  });
}

/** On the first launch the vault's URL may not have loaded yet, so this tries to load it again. */
async function getVaultUrl(): Promise<string | undefined> {
  if (!SecureStaticEnv.VGS_GRAPHQL_URL) await SecureStaticEnv.load?.().catch(() => undefined);
  return SecureStaticEnv.VGS_GRAPHQL_URL;
}

/** Sends one query or mutation. Always resolves, never rejects, and doesn't cache or retry. */
export async function graphQLFetcher<T, V>(
  document: TadaDocumentNode<T, V> | undefined,
  options: GraphQLFetchOptions<V> = {},
): Promise<GraphQLFetchResult<T>> {
  const isHeldBack = document && !checkIfDedupIntervalPassed(document) && !options.bypassDedup;
  if (isHeldBack) return { data: null };
  if (!(await isConnected())) return undefined;
  if (!document) return { data: null };

  // Without a URL for the vault no request is sent.
  const url = options.isVGS ? await getVaultUrl() : `${config.apiUrl}/graphql`;
  const response = url ? await post(url, document, options).catch(() => undefined) : undefined;
  if (isChange(document)) clearSharedResponses();
  const refusal = response?.body.errors?.[0];
  if (response?.isOk && response.body.data && !refusal)
    return { data: withoutStrayNulls(document, response.body.data) };

  const error: GraphQLFailure = refusal?.message
    ? { message: refusal.message, code: refusal.extensions?.code }
    : response
      ? { message: response.body.message, statusCode: response.status }
      : { message: NO_RESPONSE, ...(url && { isUnanswered: true }) };
  // Only these fields are logged, because the whole error could contain variables, tokens and codes.
  PushEvent({
    category: 'error',
    action: '(KA) Network Call Failure',
    label: '(KA) Network Call Failure',
    additionalData: {
      exception: {
        operation: nameOf(document) ?? topField(document),
        statusCode: response?.status,
        ...error,
      },
    },
  });
  const isTokenRefused = TOKEN_REFUSED.some((text) => refusal?.message?.includes(text));
  if (!isTokenRefused) return { isError: true, error };
  if (topField(document) !== 'getDoshJWT') await options.onTokenExpiry?.();
  // Before a sign-in the backend can respond with the same errors, but there is no session that has ended.
  return { isError: true, error: options.token ? { ...error, message: SESSION_ENDED } : error };
}
