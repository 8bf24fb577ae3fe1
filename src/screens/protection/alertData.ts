import { config } from '../../config/config';
import { lookUp } from '../../utils/records';

interface AlertKind {
  title: string;
  subtitle: string;
  iconUrl: string;
}

const kinds: Partial<Record<string, AlertKind>> = {
  COA: { title: 'Address', subtitle: 'Your address is being monitored', iconUrl: 'icons/Mortgage.png' },
  SSN: { title: 'SSN', subtitle: '1 SSN is being monitored', iconUrl: 'icons/ssn.png' },
  Darkweb: {
    title: 'Dark Web Monitoring Alert',
    subtitle: 'Your information is at risk',
    iconUrl: 'icons/darkWeb.png',
  },
  PIM: {
    title: 'Dark Web Alert',
    subtitle: 'Your information is at risk',
    iconUrl: 'icons/darkWeb.png',
  },
};

/** For kinds of alerts that the app doesn't know. */
const other: AlertKind = { title: 'Alert', subtitle: '', iconUrl: 'icons/issueIcon.png' };

export const alertKind = (type = ''): AlertKind => lookUp(kinds, type) ?? other;

export const isFromDarkWeb = (type?: string): boolean => type === 'PIM' || type === 'Darkweb';

export const darkWebOverview = `<p><b>Overview</b></p>
<p>Dark web monitoring looks for your personal data where stolen data is traded: e-mail addresses, passwords, phone numbers, card and account numbers, and documents.</p>
<p>It searches hidden forums, chat rooms, markets and lists of data that were taken from companies, around the clock.</p>
<p>If you don’t know what to do next, or think that somebody uses your data, please call our support center:</p>
<p><b>${config.protectionPhone}</b></p>`;
