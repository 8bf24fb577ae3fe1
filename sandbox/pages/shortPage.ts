/** Escapes text from users, so that it can't add HTML or scripts to a page. */
export const escapeHtml = (text: unknown): string =>
  String(text ?? '').replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

export const shortPage = (title: string, body: string) => `<!DOCTYPE html>
<html lang="en">
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width" />
<title>${title}</title>
<style>
  body { margin: 0; padding: 32px 20px; font: 16px/1.5 system-ui, sans-serif; color: #1c1b1a; text-align: center }
  h1 { font-size: 40px; margin: 8px 0 } code { font-size: 18px; overflow-wrap: anywhere }
  button { display: block; width: 100%; max-width: 360px; margin: 12px auto; padding: 14px; font: inherit;
    border: 1px solid #1c1b1a; border-radius: 12px; background: #fff }
</style>
${body}
</html>`;
