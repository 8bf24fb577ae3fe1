import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Covers } from './covers';

export interface CoveredContentProps {
  covers: Covers;
  children: ReactNode;
}

/** Screen readers on phones ignore `aria-modal`, so the page under an open dialog has to be hidden from them. */
export const CoveredContent = observer(function CoveredContent({ covers, children }: CoveredContentProps) {
  return (
    // React Native removes views that only do layout. Without `collapsable`, each dialog would bring this view back or
    // remove it again, and recreate its content.
    <View aria-hidden={covers.get() > 0} collapsable={false} style={styles.whole}>
      {children}
    </View>
  );
});

const styles = StyleSheet.create({ whole: { flex: 1 } });
