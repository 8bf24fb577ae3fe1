import { registerRootComponent } from 'expo';
import { type ComponentType, createElement, lazy, Suspense } from 'react';
import './src/app/sharedScript';
import { App } from './src/app/App';

let Root: ComponentType = App;

// Written out, so that release builds leave the gallery and the tests' handle out altogether.
if (__DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1') {
  require('./src/app/testing').offerTesting();
  if (/[?&]gallery\b/.test(globalThis.location?.search ?? '')) {
    const Gallery = lazy(() => import('./src/app/gallery/Gallery'));
    Root = () => createElement(Suspense, null, createElement(Gallery));
  }
}

registerRootComponent(Root);
