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

/** The name of a stack, with the screen to open in it, or of a screen that opens without a stack. */
type Move = <N extends keyof Destinations>(name: N, params?: Destinations[N]) => void;

export const screenView = (name: string): Promise<void> =>
  appAnalytics.logScreenView({ screen_name: name, screen_class: name });

interface NavigationTree {
  routes: readonly { key?: string; state?: NavigationTree }[];
}

const isOpen = (key: string, tree?: NavigationTree): boolean =>
  !!tree?.routes.some((page) => page.key === key || isOpen(key, page.state));

/**
 * React Navigation ignores a `params` object that it has seen before, and opens the stack's first screen instead, so
 * this returns a copy. Without its own `params` key, the new screen would get the parameters of the screen that opened
 * at the start.
 */
const withOwnParams = (params?: Params): Params | undefined =>
  params && ('screen' in params ? { params: undefined, ...params } : { ...params });

/** Navigation for components and other code. Does nothing until the first screen exists. */
export class Nav {
  inited = false;
  n = createNavigationContainerRef<Record<string, Params | undefined>>();
  /** The name of the last screen that was sent to analytics. */
  r?: string;
  /** Increases with each sign-out, which closes all screens that are open. */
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
      // Navigation must continue if analytics fails. Only this screen view is lost.
    }
  };

  /**
   * A sign-in changes which screens exist, but only after `RootNavigator` has rendered again. So an action that finds
   * no screen is tried once more after that.
   */
  onUnhandledAction = (action: NavigationAction): void => {
    if (this.retried.has(action)) return;
    this.retried.add(action);
    setTimeout(() => {
      if (!this.isDone(action)) this.dispatch(action);
    }, 0);
  };

  /** When the root renders again, it may open the tabs by itself. Repeating the action would then load Home twice. */
  private isDone({ type, payload }: NavigationAction): boolean {
    const root = type === 'RESET' && this.n.isReady() && this.n.getRootState();
    if (!root) return false;
    const { routes } = payload as { routes: { name: string; params?: Params }[] };
    return [...routes, ...root.routes].every(({ name }) => name === 'App') && !routes[0]?.params;
  }

  push: Move = (name: string, params?: Params) =>
    name === 'App'
      ? this.restart(name, params)
      : this.dispatch(StackActions.push(name, withOwnParams(params)));

  replace: Move = (name: string, params?: Params) =>
    name === 'App'
      ? this.restart(name, params)
      : this.dispatch(StackActions.replace(name, withOwnParams(params)));

  /**
   * Replaces all open screens by one. The tabs are only opened in this way, because the Home of a finished flow would
   * otherwise stay mounted under the new one.
   */
  restart: Move = (name: string, params?: Params) => {
    const root = this.n.isReady() && this.n.getRootState();
    if (!root) return;
    const routes = [{ name, params: withOwnParams(params) }];
    this.dispatch({ ...CommonActions.reset({ index: 0, routes }), target: root.key });
  };

  /** Closes the screen in front and opens another one. If it is the only open screen, it has to be replaced instead. */
  instead: Move = (name: string, params?: Params) => {
    if (!this.canGoBack()) return this.restart(name as 'App', params);
    this.pop();
    this.push(name as 'App', params);
  };

  /**
   * Returns to the screen if it is open, otherwise opens it. If the tabs aren't open, they replace all other screens. A
   * payment that stayed open below them would block all other money, and iOS has no back key to return to it.
   */
  navigate: Move = (name: string, params?: Params) => {
    const root = this.n.isReady() ? this.n.getRootState() : undefined;
    const areTabsOpen = root?.routes.some((route) => route.name === 'App');
    if (name === 'App' && !areTabsOpen) return this.restart(name, params);
    this.dispatch({ type: 'NAVIGATE', payload: { name, params: withOwnParams(params), pop: true } });
  };

  show: Move = this.navigate;

  pop = (): void => this.popUntil(1);

  popUntil = (count: number): void => {
    for (let left = count; left > 0 && this.canGoBack(); left--) this.n.goBack();
  };

  popToTop = (): void => {
    if (this.canGoBack()) this.dispatch(StackActions.popToTop());
  };

  /**
   * Closes everything over the tabs, but keeps their state. Links use it to open a screen in the stack of the current
   * tab.
   */
  backToTabs = (): void => {
    const root = this.n.isReady() && this.n.getRootState();
    if (!root) return;
    if (root.routes[0]?.name === 'App') this.dispatch({ ...StackActions.popToTop(), target: root.key });
    else this.restart('App');
  };

  /** Puts Home in the place of an open screen. Screens that cover it stay open. */
  replaceByHome = (isReplaced: (route: { name: string; params?: object }) => boolean): void => {
    const root = this.n.isReady() ? this.n.getRootState() : undefined;
    if (!root?.routes.some(isReplaced)) return;
    const routes = root.routes.map((route) => (isReplaced(route) ? { name: 'App' } : route));
    this.dispatch({ ...CommonActions.reset({ ...root, routes }), target: root.key });
  };

  /** The screen in front, even if it hasn't rendered yet. */
  frontRoute(): { name: string; params?: Params } | undefined {
    const route = this.n.isReady() ? this.n.getCurrentRoute() : undefined;
    const { screen, params } = (route?.params ?? {}) as { screen?: string; params?: Params };
    return screen ? { name: screen, params } : route;
  }

  front = (): string | undefined => this.frontRoute()?.name;

  canGoBack = (): boolean => this.n.isReady() && this.n.canGoBack();

  /** Closes all screens: `RootNavigator` starts again with its first one. */
  closeAllScreens = (): void => {
    runInAction(() => {
      this.generation += 1;
    });
  };

  /**
   * Resolves when the open screens have changed, but after a second at the latest. For navigation that must not end up
   * in the old screens.
   */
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

  /** Resolves when the screen that is in front now has been closed. */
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
