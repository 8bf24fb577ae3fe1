/** A push message or a notification. */
export interface PushMessage {
  id?: string;
  notification?: { title?: string | null; body?: string | null };
  data?: Record<string, unknown>;
}

export interface NotificationPermission {
  status: 'granted' | 'blocked' | 'denied';
}
