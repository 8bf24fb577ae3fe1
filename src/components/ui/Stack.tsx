import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';
import { Announcement } from './Announcement';
import { type LayoutProps, splitLayout } from './layout';

export interface StackProps extends ViewProps, LayoutProps {
  ref?: Ref<View>;
}

/** On phones, screen readers skip the label of a box and read its content, unless the box is `accessible`. */
const isReadAsWhole = (role: ViewProps['role']) => role === 'img' || role === 'progressbar';

/** A `View` with the shorthands of `LayoutProps`. */
export function Stack({ style, ...props }: StackProps) {
  const [layout, rest] = splitLayout(props);
  const box = (
    <View
      accessible={isReadAsWhole(props.role) || undefined}
      {...rest}
      style={style ? [layout, style] : layout}
    />
  );
  if (props.role !== 'alert' && props.role !== 'status') return box;
  return (
    <>
      {box}
      <Announcement>{props.children}</Announcement>
    </>
  );
}
