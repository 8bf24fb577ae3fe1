import { askPerson } from '../prompt/askPerson';

/** The system's own alert: whether it was accepted. Without a second button there is no other way. */
export const showAlert = (title: string, message: string, accept = 'OK', refuse?: string): Promise<boolean> =>
  askPerson({ title, message, accept, refuse });
