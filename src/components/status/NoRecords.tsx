import { Stack } from '../ui/Stack';
import { ErrorState, type ErrorStateProps } from './ErrorState';

export const NoRecords = ({
  height = '100%',
  message = 'No Records',
  imageSize = { width: 200, height: 158.4 },
  ...props
}: ErrorStateProps) => (
  <Stack height={height}>
    <ErrorState {...props} message={message} imageSize={imageSize} />
  </Stack>
);
