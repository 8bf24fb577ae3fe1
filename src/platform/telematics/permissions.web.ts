import { askPerson } from '../prompt/askPerson';
import type { DrivePermission, DrivePermissions } from './types';

const questions = {
  location: 'Allow “Kivo” to use your location all the time?',
  motion: 'Allow “Kivo” to know when you walk or drive?',
};

/** A browser doesn't notice drives: what it allows is what the person, or a test, says. */
const keyOf = (kind: DrivePermission) => `kivo-${kind}`;
const read = (kind: DrivePermission) => localStorage.getItem(keyOf(kind));

export const drivePermissions: DrivePermissions = {
  check: async (kind) => read(kind) === 'granted',
  async request(kind) {
    const standing = read(kind);
    if (standing === 'granted') return 'granted';
    if (standing) return 'blocked';
    const isAllowed = await askPerson({ title: questions[kind], accept: 'Allow', refuse: 'Don’t allow' });
    localStorage.setItem(keyOf(kind), isAllowed ? 'granted' : 'blocked');
    return isAllowed ? 'granted' : 'refused';
  },
  /** Its settings are the same questions, asked again. */
  async openSettings() {
    for (const kind of ['motion', 'location'] as const) {
      if (read(kind) === 'granted') continue;
      const isAllowed = await askPerson({
        title: `Settings of “Kivo”: ${kind}`,
        accept: 'Allow',
        refuse: 'Don’t allow',
      });
      localStorage.setItem(keyOf(kind), isAllowed ? 'granted' : 'blocked');
    }
  },
};
