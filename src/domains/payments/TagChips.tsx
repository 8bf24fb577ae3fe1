import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { shadeColor } from '../../utils/colors';
import { type PaymentTag, paymentPurposeTags } from './paymentPurposeTags';
import { tagText } from './tagIcon';

interface TagChipProps {
  tag: PaymentTag;
  isSelected: boolean;
  onPress: () => void;
}

function TagChip({ tag, isSelected, onPress }: TagChipProps) {
  const { name, imageUrl, color } = tag;
  return (
    <Press
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      row
      align="center"
      gap="s2"
      px="s3"
      py="s2"
      radius="br100"
      background={isSelected ? `${color}1A` : 'white'}
      border={isSelected ? `${color}80` : '#D1D5DB'}
    >
      <RenderIcon url={imageUrl} size={17} />
      {/* Darker than the tag's colour, which would be hard to read on its light background. */}
      <Text
        preset="medium"
        color={isSelected ? (shadeColor(color, -45) as Color) : 'black'}
        style={{ fontSize: 13, lineHeight: 18 }}
      >
        {tagText(name)}
      </Text>
    </Press>
  );
}

interface TagChipsProps {
  label: string;
  chosen?: PaymentTag;
  onChoose: (tag: PaymentTag) => void;
}

export const TagChips = ({ label, chosen, onChoose }: TagChipsProps) => (
  <Stack row wrap gap="s3" role="radiogroup" aria-label={label}>
    {paymentPurposeTags.map((tag) => (
      <TagChip
        key={tag.name}
        tag={tag}
        isSelected={tag.name === chosen?.name}
        onPress={() => onChoose(tag)}
      />
    ))}
  </Stack>
);
