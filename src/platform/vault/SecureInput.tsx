import { type ComponentType, useEffect } from 'react';
import { NativeModules, Platform, requireNativeComponent } from 'react-native';
import { nativeViews } from './nativeViews';
import type { SecureInputProps } from './types';

const loaded = new Map<string, ComponentType<object>>();

/** A view can be registered only once. */
function nativeView(name: string): ComponentType<object> {
  const known = loaded.get(name) ?? (requireNativeComponent(name) as ComponentType<object>);
  loaded.set(name, known);
  return known;
}

const style = { height: 48, flex: 1 };

/** The vault's own field: what is typed never leaves native code. */
export function SecureInput({ name, value, placeholder, isOptional }: SecureInputProps) {
  const { android, ios, manager, padding } = nativeViews[name];
  const isIos = Platform.OS === 'ios';
  useEffect(() => {
    const isName = name === 'firstName' || name === 'lastName';
    if (isIos && manager && (value || !isName)) NativeModules[manager]?.setPrefilledText(value);
  }, [value]);
  const View = nativeView(isIos ? ios : android);
  if (isIos) return <View {...{ style, value }} />;
  const isPlainValue = name === 'cardNumber' || name === 'phoneNumber';
  const settings = {
    ...{
      style,
      fieldName: name,
      hint: placeholder ?? '',
      hintEnabled: false,
      corners: 40,
      fontSize: 17,
      padding,
    },
    ...(isPlainValue ? { value } : { prefilledText: value }),
    ...(name === 'lastName' && { isIMEActionDone: true }),
    ...(isOptional && { isRequired: false }),
  };
  return <View {...settings} />;
}
