export interface Notification {
  _id: string;
  title?: string;
  body?: string;
  url?: string;
  sentAt?: string;
  status?: string;
}
