import type { Color, TextPreset } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Container } from './Container';

interface PageHeadingProps {
  title: string;
  subTitle?: string;
  /** Goes on in the subtitle's paragraph, stronger. */
  subTitleBoldText?: string;
  background?: Color;
  compact?: boolean;
  /** A small caption above a large heading. */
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

/** What a screen is about, right under its header. */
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
