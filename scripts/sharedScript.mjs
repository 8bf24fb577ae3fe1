import { readFileSync, writeFileSync } from 'node:fs';

/**
 * The bundler puts what several screens share into a script of its own and has the page load it first. The app
 * fetches it together with the first screen instead, so that the page's first load doesn't grow with the screens.
 */
export function postponeSharedScript(folder) {
  const path = `${folder}/index.html`;
  const page = readFileSync(path, 'utf8');
  const script = /<script src="([^"]*\/__common-[^"]*)" defer><\/script>/;
  writeFileSync(path, page.replace(script, '<link id="shared-script" as="script" href="$1">'));
}
