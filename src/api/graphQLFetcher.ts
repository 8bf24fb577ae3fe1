import { print } from '@0no-co/graphql.web';
import type { TadaDocumentNode } from 'gql.tada';
import { config } from '../config/config';
import { version } from '../constants/build';
import { NO_ANSWER, SESSION_ENDED } from '../constants/messages';
import { isConnected } from '../platform/connectivity';
import { appPlatform } from '../platform/device';
import { SecureStaticEnv } from '../stores/secureEnv';
import { stores } from '../stores/stores';
import { PushEvent } from '../telemetry/PushEvent';
import { ANSWER_MS, fetchWithin } from '../utils/fetchWithin';
import { withoutGaps, withoutNulls } from '../utils/records';
import { checkIfDedupIntervalPassed, nameOf } from './repeatGuard';
import { clearSharedResponses } from './sharedResponses';

export interface GraphQLFailure {
  message?: string;
  /** The backend's own code, when it refused. */
  code?: string;
  /** The HTTP status, when something before the backend refused. */
  statusCode?: number;
  /** The call went out, but no answer came back. */
  isUnanswered?: true;
}

/**
 * Every outcome of a call: data, a refusal or failure, or nothing at all while the phone is offline. `data` is null
 * when the call was held back as a repeat.
 */
export type GraphQLFetchResult<T> =
  { data: T | null; isError?: undefined } | { isError: true; error: GraphQLFailure } | undefined;

export interface GraphQLFetchOptions<V = Record<string, unknown>> {
  /** The id token, sent as it is. */
  token?: string | null;
  variables?: V;
  /** Through the vault's proxy, which puts plain values in the place of aliases. */
  isVGS?: boolean;
  /** Run when the backend says that the token is no longer valid. */
  onTokenExpiry?: () => Promise<unknown>;
  bypassDedup?: boolean;
  /** How long to wait for the answer. */
  limitMs?: number;
}

interface Answer<T> {
  data?: T;
  errors?: { message?: string; extensions?: { code?: string } }[];
  message?: string;
}

/** Whether a call went out and got no answer, in time or at all. Offline nothing goes out. */
export const isUnanswered = (answer: GraphQLFetchResult<unknown>): boolean =>
  answer?.isError === true && answer.error.isUnanswered === true;

/**
 * Whether nobody knows what became of a call that changes something. Only the backend itself can say that it did
 * nothing; a gateway can't, unless it turned the call away.
 */
export function isUnknown(answer: GraphQLFetchResult<unknown>): boolean {
  if (!answer?.isError) return false;
  const { statusCode, isUnanswered } = answer.error;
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

/** The backend declares these as changes, although they only tell: to us, or to it. */
const ONLY_TELL = ['manageSubscription', 'initializeTaxFiling', 'getColumnTaxReturn', 'addColumnTaxEvent'];

function isChange<T, V>(document: TadaDocumentNode<T, V>): boolean {
  const [definition] = document.definitions;
  const isMutation = !!definition && 'operation' in definition && definition.operation === 'mutation';
  return isMutation && !ONLY_TELL.includes(topField(document) ?? '');
}

/** Here a null says something: no mile yet, nothing of a kind is watched. Or the record goes back as a whole. */
const WITH_NULLS = ['getKivodriverStatus', 'getIDPSummary', 'getPfmBudgetProjections'];

/**
 * An answer as our types tell it. What the backend declares as one JSON value, without fields to select, can hold nulls
 * for what is simply missing: a default doesn't catch them, and a page would end. In a list a null never says anything.
 */
function typed<T, V>(document: TadaDocumentNode<T, V>, data: T): T {
  const top = topSelection(document);
  const hasFields = !!top && 'selectionSet' in top && !!top.selectionSet;
  return hasFields || WITH_NULLS.includes(top?.name.value ?? '') ? withoutGaps(data) : withoutNulls(data);
}

async function read<T>(response: Response) {
  const text = await response.text();
  let answer: Answer<T> = {};
  try {
    answer = JSON.parse(text) ?? {};
  } catch {
    // A gateway's own page; the status says enough.
  }
  return { status: response.status, isOk: response.ok, answer };
}

function post<T, V>(
  url: string,
  document: TadaDocumentNode<T, V>,
  { token, variables, limitMs = ANSWER_MS }: GraphQLFetchOptions<V>,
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

/** At a first launch the vault's address may not have come yet, or in vain: then it is asked for again. */
async function getVaultUrl(): Promise<string | undefined> {
  if (!SecureStaticEnv.VGS_GRAPHQL_URL) await SecureStaticEnv.load?.().catch(() => undefined);
  return SecureStaticEnv.VGS_GRAPHQL_URL;
}

/** Sends one query or mutation. Always ends, never throws, keeps nothing and never tries again by itself. */
export async function graphQLFetcher<T, V>(
  document: TadaDocumentNode<T, V> | undefined,
  options: GraphQLFetchOptions<V> = {},
): Promise<GraphQLFetchResult<T>> {
  const isHeldBack = document && !checkIfDedupIntervalPassed(document) && !options.bypassDedup;
  if (isHeldBack) return { data: null };
  if (!(await isConnected())) return undefined;
  if (!document) return { data: null };

  // Without the vault's address nothing goes out.
  const url = options.isVGS ? await getVaultUrl() : `${config.apiUrl}/graphql`;
  const response = url ? await post(url, document, options).catch(() => undefined) : undefined;
  if (isChange(document)) clearSharedResponses();
  const refusal = response?.answer.errors?.[0];
  if (response?.isOk && response.answer.data && !refusal)
    return { data: typed(document, response.answer.data) };

  const error: GraphQLFailure = refusal?.message
    ? { message: refusal.message, code: refusal.extensions?.code }
    : response
      ? { message: response.answer.message, statusCode: response.status }
      : { message: NO_ANSWER, ...(url && { isUnanswered: true }) };
  // The raw failure would carry variables, tokens and codes into the logs.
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
  if (!isTokenRefused || !options.onTokenExpiry || topField(document) === 'getDoshJWT')
    return { isError: true, error };
  await options.onTokenExpiry();
  return { isError: true, error: { ...error, message: SESSION_ENDED } };
}
