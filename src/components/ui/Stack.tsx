import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';
import { type LayoutProps, splitLayout } from './layout';

export interface StackProps extends ViewProps, LayoutProps {
  ref?: Ref<View>;
}

/** The box that everything is laid out with. */
export function Stack({ style, ...props }: StackProps) {
  const [layout, rest] = splitLayout(props);
  return <View {...rest} style={style ? [layout, style] : layout} />;
}
