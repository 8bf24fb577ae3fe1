import { createPrivateKey, sign } from 'node:crypto';

// This key only signs updates for test builds, which contain its public half.
const seed = Buffer.from('kivo sandbox update signing seed');
const key = createPrivateKey({
  key: Buffer.concat([Buffer.from('302e020100300506032b657004220420', 'hex'), seed]),
  format: 'der',
  type: 'pkcs8',
});

export interface Update {
  id: string;
  isMandatory: boolean;
  description?: string;
  /** The size of the package in bytes, and whether its signature is wrong. */
  size?: number;
  isForged?: boolean;
}

export const codeOf = ({ id, size = 200_000 }: Update) => Buffer.alloc(size, `// package ${id}\n`);

export const packageOf = (update: Update, origin: string) => ({
  id: update.id,
  isMandatory: update.isMandatory,
  description: update.description,
  url: `${origin}/updates/package`,
  signature: sign(null, update.isForged ? Buffer.from('something else') : codeOf(update), key).toString(
    'hex',
  ),
});
