import { askUser } from '../prompt/askUser';

export const showAlert = (title: string, message: string, accept = 'OK', refuse?: string): Promise<boolean> =>
  askUser({ title, message, accept, refuse });

export const isAlertOpen = (): boolean => !!document.querySelector('dialog');
