import { observable, runInAction } from 'mobx';

export interface ToastRequest {
  type?: 'success' | 'successWithTick' | 'error' | 'errorSmallText' | 'info';
  message: string;
  /** How long it stays. */
  displayTime?: number;
  autoHide?: boolean;
  onPress?: () => void;
}

/** What the host shows now. Each request is a record of its own, so that the same message can come twice. */
export const toast = observable.box<ToastRequest | undefined>(undefined, { deep: false });

/** A short message over whatever is open; a new one takes the place of the last. */
export const showToast = (request: ToastRequest): void => runInAction(() => toast.set(request));

export const hideToast = (): void => runInAction(() => toast.set(undefined));
