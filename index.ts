import { registerRootComponent } from 'expo';
import { createElement, lazy, Suspense } from 'react';
import { App } from './src/app/App';
import { offerTesting } from './src/app/testing';
import { config } from './src/config/config';

const Gallery = lazy(() => import('./src/components/gallery/Gallery'));
const showsGallery = config.isTestBuild && /[?&]gallery\b/.test(globalThis.location?.search ?? '');

offerTesting();
registerRootComponent(showsGallery ? () => createElement(Suspense, null, createElement(Gallery)) : App);
