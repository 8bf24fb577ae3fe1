import { Stack } from '../ui/Stack';

export const Divider = ({ height = 1, noMargin = false }: { height?: number; noMargin?: boolean }) => (
  <Stack height={height} my={noMargin ? 's0' : 's2'} background={height > 1 ? 'grey70' : 'grey60'} />
);
