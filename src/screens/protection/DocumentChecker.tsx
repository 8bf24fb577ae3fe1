import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { DocumentScanner } from './DocumentScanner';
import type { SetUpItem } from './setUpItems';

const HEIGHT = 150;
const STEP = 20;
const STEP_MS = 3000;

/** Shows the item that the set-up is registering. Long texts scroll up slowly. */
export function DocumentChecker({ item }: { item?: SetUpItem }) {
  const area = useRef<ScrollView>(null);
  useEffect(() => {
    let y = 0;
    const timer = setInterval(() => {
      y += STEP;
      area.current?.scrollTo({ y, animated: true });
    }, STEP_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <Stack height={HEIGHT} mx="s4" my="s4">
      <ScrollView
        ref={area}
        tabIndex={0}
        aria-label="Checked now"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ minHeight: HEIGHT, padding: 24, justifyContent: 'center' }}
      >
        {!!item && (
          <>
            <Text preset="h3" align="center" mb="s3">
              {item.type}
            </Text>
            {item.values.map(({ text, icon }) => (
              <Stack key={text} row center gap="s2">
                {!!icon && <RenderIcon url={`icons/banks/${icon}`} size={24} />}
                <Text align="center" shrink>
                  {text}
                </Text>
              </Stack>
            ))}
          </>
        )}
      </ScrollView>
      <DocumentScanner />
    </Stack>
  );
}
