const LOCAL = '(?:[^\\s"<>()[\\]\\\\.,;:@]+(?:\\.[^\\s"<>()[\\]\\\\.,;:@]+)*|"[^"]+")';
const DOMAIN = '(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]|(?:[a-zA-Z\\d-]+\\.)+[a-zA-Z]{2,})';
const ADDRESS = new RegExp(`^${LOCAL}@${DOMAIN}$`);

/** Whether a text can be signed in with as an e-mail address. */
export const isEmailAddress = (text: string): boolean => ADDRESS.test(text);
