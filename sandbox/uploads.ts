import { randomBytes } from 'node:crypto';

const SECONDS = 300;

interface Upload {
  owner: string;
  type: string;
  signature: string;
  expiresAt: number;
  body?: Buffer;
}

/** Uploaded files. Each one needs an address that was signed for it. */
export class Uploads {
  private files = new Map<string, Upload>();

  /** Returns the query of an address that accepts the file for five minutes. */
  sign(name: string, type: string, owner: string, now: number): string {
    const signature = randomBytes(16).toString('hex');
    const body = this.files.get(name)?.body;
    this.files.set(name, { owner, type, signature, expiresAt: now + SECONDS * 1000, body });
    return String(new URLSearchParams({ name, signature }));
  }

  take(query: URLSearchParams, body: Buffer, now: number): boolean {
    const file = this.files.get(query.get('name') ?? '');
    const isValid = file?.signature === query.get('signature') && file.expiresAt > now && body.length > 0;
    if (isValid) file.body = body;
    return isValid;
  }

  /** Finds a file that was uploaded, optionally only if it belongs to `owner`. */
  find(name: string | null, owner?: string): Upload | undefined {
    const file = this.files.get(name ?? '');
    return file?.body && (owner === undefined || file.owner === owner) ? file : undefined;
  }
}
