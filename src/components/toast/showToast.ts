import { observable, runInAction } from 'mobx';

export interface ToastRequest {
  type?: 'success' | 'successWithTick' | 'error' | 'errorSmallText' | 'info';
  message: string;
  /** In milliseconds. */
  displayTime?: number;
  autoHide?: boolean;
  onPress?: () => void;
}

/** The current toast. Each request is a new object, so showing the same message again restarts its time. */
export const toast = observable.box<ToastRequest | undefined>(undefined, { deep: false });

/** Replaces the current toast. */
export const showToast = (request: ToastRequest): void => runInAction(() => toast.set(request));

export const hideToast = (): void => runInAction(() => toast.set(undefined));
