import { registerRootComponent } from 'expo';
import { type ComponentType, createElement, lazy, Suspense } from 'react';
import './src/app/sharedScript';
import { App } from './src/app/App';

let Root: ComponentType = App;

// The condition is written out, because only then the bundler removes the gallery and the test tools from release
// builds.
if (__DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1') {
  require('./src/app/testing').offerTesting();
  if (/[?&]gallery\b/.test(globalThis.location?.search ?? '')) {
    const Gallery = lazy(() => import('./src/app/gallery/Gallery'));
    Root = () => createElement(Suspense, null, createElement(Gallery));
  }
}

registerRootComponent(Root);
