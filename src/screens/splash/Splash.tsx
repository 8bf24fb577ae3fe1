import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PushEvent } from '../../telemetry/PushEvent';

export default function Splash() {
  useEffect(() => PushEvent({ category: 'opened', action: '(KA) Opened Splash Screen' }), []);
  return <View style={styles.page} />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: '#000000' } });
