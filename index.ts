import { registerRootComponent } from 'expo';
import { App } from './src/app/App';
import { offerTesting } from './src/app/testing';

offerTesting();
registerRootComponent(App);
