import { useRoute } from '@react-navigation/native';
import { Pressable, Text, View } from 'react-native';
import { useServices } from '../services/useServices';

/** "DebitCardLinking" reads as "Debit card linking". */
const readable = (name: string) => name.replace(/(?<=[a-z])([A-Z])/g, (letter) => ` ${letter.toLowerCase()}`);

/** Stands in for a screen that isn't built yet, and says so. */
export default function NotBuilt() {
  const { nav } = useServices();
  const { name } = useRoute();
  return (
    <View>
      <Text accessibilityRole="header">{readable(name)}</Text>
      <Text>This page is not built yet.</Text>
      {nav.canGoBack() && (
        <Pressable accessibilityRole="button" onPress={nav.pop}>
          <Text>Go back</Text>
        </Pressable>
      )}
    </View>
  );
}
