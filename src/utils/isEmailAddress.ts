const LOCAL = '(?:[^\\s"<>()[\\]\\\\.,;:@]+(?:\\.[^\\s"<>()[\\]\\\\.,;:@]+)*|"[^"]+")';
const DOMAIN = '(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]|(?:[a-zA-Z\\d-]+\\.)+[a-zA-Z]{2,})';
const ADDRESS = new RegExp(`^${LOCAL}@${DOMAIN}$`);

/** For sign-in. Unlike `isValidateEmail`, it also accepts quoted names and IP addresses as the domain. */
export const isEmailAddress = (text: string): boolean => ADDRESS.test(text);
