import { execFileSync } from 'node:child_process';

/** Builds the app once for all flows. `E2E_BUILT=1` reuses the last build. */
export default function build() {
  if (!process.env.E2E_BUILT) execFileSync('node', ['scripts/preview.mjs', '--build'], { stdio: 'inherit' });
}
