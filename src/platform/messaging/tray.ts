import type { PushMessage } from './types';

let tray: HTMLElement | undefined;

const button = (text: string, style: string, onPress: () => void) => {
  const element = document.createElement('button');
  element.textContent = text;
  element.style.cssText = `border:0;background:none;font:inherit;text-align:left;cursor:pointer;${style}`;
  element.onclick = onPress;
  return element;
};

/** Shows a notification over the page, below earlier ones, until it is tapped, closed or removed. */
export function showInTray(
  { notification }: PushMessage,
  color: string,
  onPress: () => void,
  onClose: () => void,
): HTMLElement {
  if (!tray) {
    tray = document.createElement('div');
    tray.setAttribute('role', 'region');
    tray.setAttribute('aria-label', 'Notifications');
    tray.style.cssText =
      'position:fixed;top:12px;left:0;right:0;z-index:9;margin:auto;max-width:366px;display:grid;gap:8px;padding:0 12px';
    document.body.append(tray);
  }
  const card = document.createElement('div');
  card.setAttribute('role', 'alert');
  card.style.cssText = `display:flex;border-left:4px solid ${color};border-radius:12px;background:#fff;color:#111;box-shadow:0 8px 30px #0003;font:14px/1.4 system-ui`;
  const close = button('×', 'width:44px;text-align:center;font-size:20px', onClose);
  close.setAttribute('aria-label', 'Dismiss notification');
  const text = [notification?.title, notification?.body].filter(Boolean).join('\n');
  card.append(
    button(text, 'flex:1;min-width:0;padding:14px 0 14px 16px;white-space:pre-line', onPress),
    close,
  );
  tray.append(card);
  return card;
}
