import type { ComponentType } from 'react';
import { DeviceEventEmitter, NativeEventEmitter, NativeModules, requireNativeComponent } from 'react-native';
import type { VaultLayer, VaultViewProps } from './types';

const { VGSCollect, VGSManager } = NativeModules as Pick<VaultLayer, 'VGSCollect' | 'VGSManager'>;
const events = VGSManager ? new NativeEventEmitter(NativeModules.VGSManager) : DeviceEventEmitter;
const views = new Map<string, ComponentType<VaultViewProps>>();

/**
 * The phones' part of the vault is native code of its own. Its views hold what is typed, register while they are on
 * the screen and pause while another page covers them.
 */
export const layer: VaultLayer = {
  VGSCollect,
  VGSManager,
  manager: (name) => NativeModules[name],
  view(name) {
    // A view can be registered only once.
    const known = views.get(name) ?? requireNativeComponent<VaultViewProps>(name);
    views.set(name, known);
    return known;
  },
  listen: (event, heard) => events.addListener(event, heard),
};
