import { observable, runInAction } from 'mobx';

export interface ToastRequest {
  type?: 'success' | 'successWithTick' | 'error' | 'errorSmallText' | 'info';
  message: string;
  /** In milliseconds. */
  displayTime?: number;
  autoHide?: boolean;
  onPress?: () => void;
}

export interface ShownToast extends ToastRequest {
  id: number;
}

export const toast = observable.box<ShownToast | undefined>(undefined, { deep: false });

let lastId = 0;

/** Replaces the current toast. If it has the same message, its time restarts. */
export function showToast(request: ToastRequest): void {
  lastId += 1;
  runInAction(() => toast.set({ ...request, id: lastId }));
}

export const hideToast = (): void => runInAction(() => toast.set(undefined));
