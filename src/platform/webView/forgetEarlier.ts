/**
 * Runs in each page before its own scripts. Android keeps what pages store, though it forgets their cookies: a partner's
 * page would know whoever used it before. What the page stores while it is open stays for its next steps.
 */
export const forgetEarlier = `
if (!sessionStorage.getItem('kivo-opened')) {
  localStorage.clear();
  sessionStorage.setItem('kivo-opened', 'yes');
}`;
