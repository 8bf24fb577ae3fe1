type Handler = () => boolean;

const handlers: Handler[] = [];
const isInside = () => history.state?.isInside === true;

/** The app stands one step into the history, so that the browser's back button is heard before it leaves the page. */
function stepInside() {
  if (!isInside()) history.pushState({ isInside: true }, '');
}
// Browsers skip a step that was made before the page was used.
addEventListener('click', stepInside, { capture: true });
addEventListener('keydown', stepInside, { capture: true });

addEventListener('popstate', () => {
  if (isInside()) return;
  const isTaken = [...handlers].reverse().some((handler) => handler());
  if (isTaken) history.forward();
  else history.back();
});

export function onBackKey(handler: Handler): () => void {
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
  };
}
