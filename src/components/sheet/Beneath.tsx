import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Covers } from './covers';

export interface BeneathProps {
  covers: Covers;
  children: ReactNode;
}

/** Screen readers of phones don't know that a dialog is modal: what lies beneath an open one is silent by itself. */
export const Beneath = observer(function Beneath({ covers, children }: BeneathProps) {
  return (
    // It stays a view of its own: what is in it would be made anew with each dialog.
    <View aria-hidden={covers.get() > 0} collapsable={false} style={styles.whole}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({ whole: { flex: 1 } });
