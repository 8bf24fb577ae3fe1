import { RenderIcon } from '../image/RenderIcon';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface FeedbackComponentProps {
  thumbUpSelected: boolean;
  thumbDownSelected: boolean;
  handleThumbsUp: () => unknown;
  handleThumbsDown: () => unknown;
}

export function FeedbackComponent(props: FeedbackComponentProps) {
  const thumbs = [
    { label: 'Good', icon: 'like_thumbs_up', isChosen: props.thumbUpSelected, onPress: props.handleThumbsUp },
    {
      label: 'Not good',
      icon: 'dislike_thumbs_down',
      isChosen: props.thumbDownSelected,
      onPress: props.handleThumbsDown,
    },
  ];
  return (
    <Stack align="center" gap="s4">
      <Text color="secondary" align="center">
        How was the experience?
      </Text>
      <Stack row gap={30}>
        {thumbs.map(({ label, icon, isChosen, onPress }) => (
          <Press
            key={label}
            label={label}
            aria-pressed={isChosen}
            onPress={onPress}
            size={60}
            center
            radius="br100"
            border={isChosen ? 'primary' : 'grey50'}
          >
            <RenderIcon url={`icons/${icon}_${isChosen ? 'filled' : '2'}.svg`} size={28} />
          </Press>
        ))}
      </Stack>
    </Stack>
  );
}
