type Handler = () => boolean;

const handlers: Handler[] = [];
const hasExtraEntry = () => history.state?.hasExtraEntry === true;

/** Adds an entry to the browser's history, because the back button otherwise leaves the page without an event. */
function addHistoryEntry() {
  if (!hasExtraEntry()) history.pushState({ hasExtraEntry: true }, '');
}
// Browsers skip history entries that were added before the user has interacted with the page.
addEventListener('click', addHistoryEntry, { capture: true });
addEventListener('keydown', addHistoryEntry, { capture: true });

addEventListener('popstate', () => {
  if (hasExtraEntry()) return;
  const isHandled = [...handlers].reverse().some((handler) => handler());
  if (isHandled) history.forward();
  else history.back();
});

export function onBackKey(handler: Handler): () => void {
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
  };
}
