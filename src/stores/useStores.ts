import { _isComputingDerivation } from 'mobx';
import { createContext, createElement, type ReactNode, useContext } from 'react';
import { config } from '../config/config';
import { stores } from './stores';

const StoresContext = createContext(stores);

export const StoresProvider = ({ children }: { children: ReactNode }) =>
  createElement(StoresContext, { value: stores }, children);

/**
 * Only an `observer` renders again when a store changes, so development and test builds throw in any other component.
 */
export function useStores() {
  if (config.isTestBuild && !_isComputingDerivation()) {
    throw new Error('useStores() needs a component that is wrapped in observer()');
  }
  return useContext(StoresContext);
}
