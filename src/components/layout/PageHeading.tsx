import type { Color, TextPreset } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Container } from './Container';

interface PageHeadingProps {
  title: string;
  subTitle?: string;
  /** Continues the subtitle in bold. */
  subTitleBoldText?: string;
  background?: Color;
  compact?: boolean;
  /** Shows the title as a small caption above a large subtitle. */
  reverseTitleOrder?: boolean;
  subtitleSmall?: boolean;
}

type Line = { preset: TextPreset; color: Color; role?: 'heading' };

export function headingLines(props: Omit<PageHeadingProps, 'title'>): { title: Line; subTitle: Line } {
  const large: Line = { preset: 'h1', color: 'primary', role: 'heading' };
  if (props.reverseTitleOrder) return { title: { preset: 'body', color: 'secondary' }, subTitle: large };
  return {
    title: props.compact ? { ...large, preset: 'text40 semiBold' } : large,
    subTitle: { preset: props.subtitleSmall ? 'small' : 'body', color: 'secondary' },
  };
}

export function PageHeading({ title, subTitle, subTitleBoldText, background, ...look }: PageHeadingProps) {
  const lines = headingLines(look);
  return (
    <Stack background={background}>
      <Container>
        <Text {...lines.title} mb="s2">
          {title}
        </Text>
        {!!subTitle && (
          <Text {...lines.subTitle} mb={look.compact ? 's4' : 's6'}>
            {subTitle}
            {!!subTitleBoldText && <Text preset="bold">{subTitleBoldText}</Text>}
          </Text>
        )}
      </Container>
    </Stack>
  );
}
