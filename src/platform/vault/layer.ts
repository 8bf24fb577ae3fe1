import type { ComponentType } from 'react';
import { DeviceEventEmitter, NativeEventEmitter, NativeModules, requireNativeComponent } from 'react-native';
import type { VaultLayer, VaultViewProps } from './types';

const { VGSCollect, VGSManager } = NativeModules as Pick<VaultLayer, 'VGSCollect' | 'VGSManager'>;
const events = VGSManager ? new NativeEventEmitter(NativeModules.VGSManager) : DeviceEventEmitter;
const views = new Map<string, ComponentType<VaultViewProps>>();

/**
 * The vault's native code. Its views keep the text that the user types. They are registered while they are mounted, and
 * paused while another screen covers them.
 */
export const layer: VaultLayer = {
  VGSCollect,
  VGSManager,
  manager: (name) => NativeModules[name],
  view(name) {
    // React Native throws if a native view is registered twice.
    const existing = views.get(name) ?? requireNativeComponent<VaultViewProps>(name);
    views.set(name, existing);
    return existing;
  },
  listen: (event, listener) => events.addListener(event, listener),
};
