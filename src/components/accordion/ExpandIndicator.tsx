import { Icon } from '../icons/Icon';
import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';

export interface IndicatorPictures {
  /** Shown while the section is open. A closed section then shows `collapseUri`, or no picture if that is missing. */
  expandUri?: string;
  collapseUri?: string;
}

interface ExpandIndicatorProps extends IndicatorPictures {
  isOpen: boolean;
}

export const ExpandIndicator = ({ isOpen, expandUri, collapseUri }: ExpandIndicatorProps) => (
  <Stack p="s2">
    {expandUri ? (
      <RenderIcon url={isOpen ? expandUri : collapseUri} size={20} tintColor="black" />
    ) : (
      <Icon name={isOpen ? 'chevUp' : 'chevDown'} size={20} color="grey40" />
    )}
  </Stack>
);
