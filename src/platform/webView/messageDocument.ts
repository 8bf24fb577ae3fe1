export interface MessagePageProps {
  html: string;
  /** The page's name for screen readers. */
  label: string;
  /** Called with the address of a tapped link, which the page itself never opens. */
  onLink: (address: string) => void;
  /** The system has ended the page, for example because it needed too much memory. */
  onCrash: () => void;
}

/** Without scripts, a page could still load frames and fonts, and send forms. */
const POLICY = "default-src 'none'; img-src https: data:; style-src 'unsafe-inline'; form-action 'none'";

/**
 * A document that only loads pictures. Without `http-equiv`, the page can't open another address by itself. A second
 * `<!DOCTYPE>` or `<head>` in `html` has no effect.
 */
export const messageDocument = (html: string): string =>
  `<!DOCTYPE html><meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${POLICY}"><meta name="viewport" content="width=device-width, initial-scale=1">${html.replace(/http-equiv/gi, 'data-ignored')}`;
