import { HTMLRender } from '../../components/html/HTMLRender';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import type { NoticeRecord } from './content';

const grey = { color: '#4D4D4D' };
/** Without the default margin at the sides, paragraphs line up with the text above them. */
export const paragraphs = { p: { marginVertical: 4 } };

/** A notice for all users from the content service. */
export const Notice = ({ attributes }: NoticeRecord) => (
  <Stack
    row
    gap="s4"
    p="s4"
    mb="s2"
    radius="br30"
    background={attributes.backgroundColor as Color | undefined}
  >
    <RenderIcon url={attributes.icon?.data?.attributes?.url} size={24} />
    <Stack fill>
      <Text preset="medium">{attributes.description}</Text>
      <HTMLRender html={attributes.body} styles={paragraphs} bStyles={grey} />
    </Stack>
  </Stack>
);
