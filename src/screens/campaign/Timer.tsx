import { useEffect, useState } from 'react';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenWidth } from '../../platform/screen';
import { timeLeft } from './timeLeft';

export function Timer({ end }: { end?: string }) {
  const [text, setText] = useState('');
  useEffect(() => {
    const endsAt = Date.parse(end ?? '');
    if (Number.isNaN(endsAt)) return setText('');
    const timer = setInterval(() => {
      const msLeft = endsAt - Date.now();
      setText(timeLeft(msLeft));
      if (msLeft <= 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [end]);
  if (!text) return null;
  return (
    <Stack
      row
      center
      gap="s2"
      width={screenWidth * 0.9}
      py="s3"
      radius="br40"
      background="#FDEDED"
      style={{ alignSelf: 'center' }}
    >
      <RenderIcon url="icons/skull.png" size={30} />
      <Text role="timer" color="#C93434">
        Ends in{' '}
        <Text preset="h3" style={{ fontVariant: ['tabular-nums'] }}>
          {text}
        </Text>
      </Text>
    </Stack>
  );
}
