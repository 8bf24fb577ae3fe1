import { askUser } from '../prompt/askUser';
import type { DrivePermission, DrivePermissions } from './types';

const questions = {
  location: 'Allow “Kivo” to use your location all the time?',
  motion: 'Allow “Kivo” to know when you walk or drive?',
};

/** Browsers have no such permissions, so the answers of the user or a test are saved here. */
const keyOf = (kind: DrivePermission) => `kivo-${kind}`;
const read = (kind: DrivePermission) => localStorage.getItem(keyOf(kind));

export const drivePermissions: DrivePermissions = {
  check: async (kind) => read(kind) === 'granted',
  async request(kind) {
    const saved = read(kind);
    if (saved === 'granted') return 'granted';
    if (saved) return 'blocked';
    const isAllowed = await askUser({ title: questions[kind], accept: 'Allow', refuse: 'Don’t allow' });
    localStorage.setItem(keyOf(kind), isAllowed ? 'granted' : 'blocked');
    return isAllowed ? 'granted' : 'refused';
  },
  /** Simulates the system's settings with a dialog for each missing permission. */
  async openSettings() {
    for (const kind of ['motion', 'location'] as const) {
      if (read(kind) === 'granted') continue;
      const isAllowed = await askUser({
        title: `Settings of “Kivo”: ${kind}`,
        accept: 'Allow',
        refuse: 'Don’t allow',
      });
      localStorage.setItem(keyOf(kind), isAllowed ? 'granted' : 'blocked');
    }
  },
};
