interface Question {
  title: string;
  message?: string;
  accept: string;
  /** Without it the dialog has a single button. */
  refuse?: string;
}

/** Replaces system dialogs in browsers, which don't have them. Resolves with whether the user has accepted. */
export function askUser({ title, message = '', accept, refuse }: Question): Promise<boolean> {
  const dialog = document.createElement('dialog');
  dialog.setAttribute('aria-label', title);
  dialog.style.cssText =
    'border:0;border-radius:16px;padding:24px;width:260px;font:15px/1.4 system-ui;text-align:center;box-shadow:0 12px 40px #0006';
  const heading = document.createElement('strong');
  heading.textContent = title;
  const text = document.createElement('p');
  text.textContent = message;
  const buttons = document.createElement('form');
  buttons.method = 'dialog';
  buttons.style.cssText = 'display:flex;gap:8px;margin-top:16px';
  for (const label of refuse ? [refuse, accept] : [accept]) {
    const button = document.createElement('button');
    button.value = label;
    button.textContent = label;
    button.style.cssText =
      'flex:1;min-height:44px;border:0;border-radius:10px;background:#eeedea;color:#111;font:inherit;cursor:pointer';
    buttons.append(button);
  }
  dialog.append(heading, text, buttons);
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    dialog.addEventListener('close', () => {
      dialog.remove();
      resolve(dialog.returnValue === accept);
    });
  });
}
