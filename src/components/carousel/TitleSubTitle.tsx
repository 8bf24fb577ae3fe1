import { Container } from '../layout/Container';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { SuperText, type SuperTextProps } from './SuperText';

interface TitleSubTitleProps extends SuperTextProps {
  subTitle?: string;
  noMarginTopForSubTitle?: boolean;
}

export const TitleSubTitle = ({ subTitle, noMarginTopForSubTitle, ...title }: TitleSubTitleProps) => (
  <Stack shrink>
    <Container>
      {!!title.title && <SuperText {...title} />}
      {!!subTitle && (
        <Text
          color="secondary"
          align={title.textAlignCenter ? 'center' : undefined}
          mt={noMarginTopForSubTitle ? 's2' : 's4'}
          mb="s2"
        >
          {subTitle}
        </Text>
      )}
    </Container>
  </Stack>
);
