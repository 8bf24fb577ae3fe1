import type { Ref } from 'react';
import { View, type ViewProps } from 'react-native';
import { type LayoutProps, splitLayout } from './layout';
import { Spoken } from './Spoken';

export interface StackProps extends ViewProps, LayoutProps {
  ref?: Ref<View>;
}

/** Phones read out the parts of a box, and none of its own label, unless it is told to be one thing. */
const isOneThing = (role: ViewProps['role']) => role === 'img' || role === 'progressbar';

/** The box that everything is laid out with. */
export function Stack({ style, ...props }: StackProps) {
  const [layout, rest] = splitLayout(props);
  const box = (
    <View
      accessible={isOneThing(props.role) || undefined}
      {...rest}
      style={style ? [layout, style] : layout}
    />
  );
  if (props.role !== 'alert' && props.role !== 'status') return box;
  return (
    <>
      {box}
      <Spoken>{props.children}</Spoken>
    </>
  );
}
