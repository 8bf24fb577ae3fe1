import type { TadaDocumentNode } from 'gql.tada';

/** Many screens request the user record when they open. Only the first of these requests is sent. */
const DEDUPED = ['getUser'];
const DEDUP_MS = 3000;

const recent = new Set<string>();

export function nameOf<T, V>(document: TadaDocumentNode<T, V>): string | undefined {
  const definition = document.definitions[0];
  return definition && 'name' in definition ? definition.name?.value : undefined;
}

/** Whether the request may be sent. If so, requests of the same name are skipped for `DEDUP_MS`. */
export function checkIfDedupIntervalPassed<T, V>(document: TadaDocumentNode<T, V>): boolean {
  const name = nameOf(document);
  if (!name || !DEDUPED.includes(name)) return true;
  if (recent.has(name)) return false;
  recent.add(name);
  setTimeout(() => recent.delete(name), DEDUP_MS);
  return true;
}
