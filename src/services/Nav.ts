import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  StackActions,
} from '@react-navigation/native';
import { makeObservable, observable, runInAction } from 'mobx';
import type { Destinations } from '../constants/routes';
import { appAnalytics } from '../platform/appAnalytics';

type Params = object;

/** A stack with the screen to open in it, or a screen that opens without one. */
type Move = <N extends keyof Destinations>(name: N, params?: Destinations[N]) => void;

/** Tells app analytics which screen is in front. */
export const screenView = (name: string): Promise<void> =>
  appAnalytics.logScreenView({ screen_name: name, screen_class: name });

interface Pages {
  routes: readonly { key?: string; state?: Pages }[];
}

const isOpen = (key: string, pages?: Pages): boolean =>
  !!pages?.routes.some((page) => page.key === key || isOpen(key, page.state));

/**
 * A copy: a stack opens its first page when it is given an object that named a page before. It names all it has to say,
 * or the page would get the parameters of the one that start-up chose.
 */
const ownParams = (params?: Params): Params | undefined =>
  params && ('screen' in params ? { params: undefined, ...params } : { ...params });

/** Moves between screens, from anywhere. Before the first screen is there every move does nothing. */
export class Nav {
  inited = false;
  n = createNavigationContainerRef<Record<string, Params | undefined>>();
  /** The screen in front, as last recorded. */
  r?: string;
  /** Grows with each sign-out; the pages opened before it are gone. */
  generation = 0;

  private retried = new WeakSet<NavigationAction>();

  constructor() {
    makeObservable(this, { generation: observable });
  }

  async init(): Promise<void> {
    this.inited = true;
  }

  onReady = (): void => {
    this.r = this.n.getCurrentRoute()?.name;
  };

  onStateChange = async (): Promise<void> => {
    const name = this.n.getCurrentRoute()?.name;
    try {
      if (this.r && name) await screenView(name);
      this.r = name;
    } catch {
      // One screen less is counted.
    }
  };

  /**
   * A sign-in changes which screens exist, but only once the root has been drawn again. A move that finds no screen
   * is tried once more after that.
   */
  onUnhandledAction = (action: NavigationAction): void => {
    if (this.retried.has(action)) return;
    this.retried.add(action);
    setTimeout(() => {
      if (!this.isDone(action)) this.dispatch(action);
    }, 0);
  };

  /** A root that was drawn again may have opened the tabs by itself: a second Home would load everything twice. */
  private isDone({ type, payload }: NavigationAction): boolean {
    const root = type === 'RESET' && this.n.isReady() && this.n.getRootState();
    if (!root) return false;
    const { routes } = payload as { routes: { name: string; params?: Params }[] };
    return [...routes, ...root.routes].every(({ name }) => name === 'App') && !routes[0]?.params;
  }

  push: Move = (name: string, params?: Params) =>
    name === 'App' ? this.restart(name, params) : this.dispatch(StackActions.push(name, ownParams(params)));

  replace: Move = (name: string, params?: Params) =>
    name === 'App'
      ? this.restart(name, params)
      : this.dispatch(StackActions.replace(name, ownParams(params)));

  /**
   * One page, opened anew, in place of all. The tabs open in no other way: the Home of a flow that has ended would
   * stay alive beneath the new one.
   */
  restart: Move = (name: string, params?: Params) => {
    const root = this.n.isReady() && this.n.getRootState();
    if (!root) return;
    const routes = [{ name, params: ownParams(params) }];
    this.dispatch({ ...CommonActions.reset({ index: 0, routes }), target: root.key });
  };

  /** Closes the page in front and opens another one. With nothing beneath, the old page can only be replaced. */
  instead: Move = (name: string, params?: Params) => {
    if (!this.canGoBack()) return this.restart(name as 'App', params);
    this.pop();
    this.push(name as 'App', params);
  };

  navigate: Move = (name: string, params?: Params) =>
    this.dispatch({ type: 'NAVIGATE', payload: { name, params: ownParams(params), pop: true } });

  show: Move = this.navigate;

  pop = (): void => this.popUntil(1);

  popUntil = (count: number): void => {
    for (let left = count; left > 0 && this.canGoBack(); left--) this.n.goBack();
  };

  popToTop = (): void => {
    if (this.canGoBack()) this.dispatch(StackActions.popToTop());
  };

  /** The tabs as they stand, whatever lies over them: a link opens its page in the stack of the one in front. */
  backToTabs = (): void => {
    const root = this.n.isReady() && this.n.getRootState();
    if (!root) return;
    if (root.routes[0]?.name === 'App') this.dispatch({ ...StackActions.popToTop(), target: root.key });
    else this.restart('App');
  };

  /** The screen in front at this moment, also when it was opened just now and isn't drawn yet. */
  front(): string | undefined {
    const route = this.n.isReady() ? this.n.getCurrentRoute() : undefined;
    return (route?.params as { screen?: string } | undefined)?.screen ?? route?.name;
  }

  canGoBack = (): boolean => this.n.isReady() && this.n.canGoBack();

  /** Closes every page for good: the root opens anew on its first one. */
  forgetPages = (): void => {
    runInAction(() => {
      this.generation += 1;
    });
  };

  /** Resolves when the pages have changed, at the latest after a second: for moves that must not land on the old ones. */
  whenChanged = (): Promise<void> =>
    new Promise((resolve) => {
      const stop = this.n.addListener('state', done);
      const timer = setTimeout(done, 1000);
      function done() {
        clearTimeout(timer);
        stop();
        resolve();
      }
    });

  /** Resolves when the page in front, perhaps opened just now, has been closed in whatever way. */
  whenClosed = (): Promise<void> =>
    new Promise((resolve) => {
      const key = this.n.isReady() && this.n.getCurrentRoute()?.key;
      if (!key) return resolve();
      const stop = this.n.addListener('state', () => {
        if (isOpen(key, this.n.getRootState())) return;
        stop();
        resolve();
      });
    });

  private dispatch(action: NavigationAction) {
    if (this.n.isReady()) this.n.dispatch(action);
  }
}
