import { Timeline } from '../../components/timeline/Timeline';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

const steps = [
  { title: 'Send money', text: 'Send more than $5 and get a spooky sticker' },
  { title: 'Collect all 5 stickers', text: 'You get a sticker when the receiver claims money' },
  { title: 'Win up to $30', text: 'Get assured cash prize between $5 to $30' },
];

const line = { color: 'violet50' } as const;

export const HowToWinSteps = () => (
  <Stack>
    <Text preset="h3" role="heading" mb="s2">
      How to win up to $30
    </Text>
    {steps.map(({ title, text }, index) => (
      <Timeline
        key={title}
        topLine={index ? line : undefined}
        bottomLine={index < steps.length - 1 ? line : undefined}
        point={{ label: index + 1, size: 40, color: 'violet70', labelColor: 'violet30' }}
      >
        <Stack py="s2" pl="s3">
          <Text preset="h4 medium">{title}</Text>
          <Text preset="small" color="secondary" mt="s1">
            {text}
          </Text>
        </Stack>
      </Timeline>
    ))}
  </Stack>
);
