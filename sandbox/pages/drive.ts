import { behaviours } from '../people/drives';
import type { World } from '../world';
import { escapeHtml, shortPage } from './shortPage';

/** A form that simulates a drive. The driver's app has to be open, and needs permission to use the location. */
export function drivePage({ people }: World): string {
  const drivers = people.filter(({ drive }) => drive?.driver);
  const options = drivers.map(
    ({ detail }) => `<option value="${escapeHtml(detail.email)}">${escapeHtml(detail.firstName)}</option>`,
  );
  return shortPage(
    'Play a drive',
    `<style>label { display: block; margin: 12px auto; max-width: 360px; text-align: left }
  input, select { display: block; width: 100%; box-sizing: border-box; padding: 10px; font: inherit }</style>
<h1>Play a drive</h1>
<p>The driver’s app has to be open, in this browser or another.</p>
<form>
<label>Driver<select name="email">${options.join('')}</select></label>
<label>Miles<input name="miles" type="number" step="any" min="0" value="2.4" /></label>
<label>Minutes<input name="minutes" type="number" min="1" value="9" /></label>
<label>Driving<select name="behaviour">${behaviours.map((name) => `<option>${name}</option>`).join('')}</select></label>
<button>Drive</button>
</form>
<p role="status"></p>
<script>
  const form = document.querySelector('form');
  const status = document.querySelector('[role=status]');
  form.addEventListener('submit', async (event) => {
    event.preventDefault();
    status.textContent = 'On the road …';
    const { miles, minutes, ...drive } = Object.fromEntries(new FormData(form));
    const body = JSON.stringify({ ...drive, miles: Number(miles), minutes: Number(minutes) });
    const answer = await fetch('/sandbox/drive', { method: 'POST', body });
    const { isCounted } = await answer.json();
    status.textContent = isCounted ? 'Counted.' : 'Not counted: no phone noticed it.';
  });
</script>`,
  );
}
