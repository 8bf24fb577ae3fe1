import { registerRootComponent } from 'expo';
import { createElement, lazy, Suspense } from 'react';
import { App } from './src/app/App';
import { offerTesting } from './src/app/testing';

let Root = App;

// The condition stands here in full, so that release builds leave the gallery out.
if (__DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1') {
  const Gallery = lazy(() => import('./src/components/gallery/Gallery'));
  if (/[?&]gallery\b/.test(globalThis.location?.search ?? '')) {
    Root = () => createElement(Suspense, null, createElement(Gallery));
  }
}

offerTesting();
registerRootComponent(Root);
