import { useLayoutEffect, useRef } from 'react';
import { type MessagePageProps, messageDocument } from './messageDocument';

/** A page that was sent as text, for example by the marketing service. It can't run scripts, and only loads pictures. */
export function MessagePage({ html, label, onLink }: Omit<MessagePageProps, 'onCrash'>) {
  const frame = useRef<HTMLIFrameElement>(null);

  // With `srcdoc`, the app would only know the document when all of its pictures have loaded, and miss earlier clicks.
  useLayoutEffect(() => {
    const page = frame.current!.contentDocument!;
    page.open();
    page.write(messageDocument(html));
    page.close();
    page.addEventListener('click', (event) => {
      const address = (event.target as Element).closest('a, area')?.getAttribute('href');
      // Links to other parts of the page scroll to them.
      if (!address || address.startsWith('#')) return;
      event.preventDefault();
      onLink(address);
    });
    // The dialog around the page handles Escape, and keeps the focus inside. It doesn't receive the keys of a frame.
    page.addEventListener('keydown', (event) => {
      const { key, shiftKey } = event;
      const copy = new KeyboardEvent('keydown', { key, shiftKey, bubbles: true, cancelable: true });
      if (!frame.current?.dispatchEvent(copy)) event.preventDefault();
    });
  }, [html]);

  return (
    <iframe
      ref={frame}
      title={label}
      // Without "allow-scripts" the page runs none. "allow-same-origin" lets the app listen to its links.
      sandbox="allow-same-origin"
      style={{ flex: 1, border: 0, width: '100%' }}
    />
  );
}
