import type { TadaDocumentNode } from 'gql.tada';

/** Many screens ask for the user record as they open; one request serves them all. */
const GUARDED = ['getUser'];
const QUIET_MS = 3000;

const quiet = new Set<string>();

export function nameOf<T, V>(document: TadaDocumentNode<T, V>): string | undefined {
  const definition = document.definitions[0];
  return definition && 'name' in definition ? definition.name?.value : undefined;
}

/** Whether the call may go out. One that may keeps the next ones of its name back for a while. */
export function checkIfDedupIntervalPassed<T, V>(document: TadaDocumentNode<T, V>): boolean {
  const name = nameOf(document);
  if (!name || !GUARDED.includes(name)) return true;
  if (quiet.has(name)) return false;
  quiet.add(name);
  setTimeout(() => quiet.delete(name), QUIET_MS);
  return true;
}
