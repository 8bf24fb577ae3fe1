import { Stack } from './Stack';

interface StepBarProps {
  /** The numbers of the pages that count as a step, in order. */
  pages: readonly number[];
  current: number;
}

export const StepBar = ({ pages, current }: StepBarProps) => (
  <Stack
    row
    gap="s2"
    px="s4"
    role="progressbar"
    aria-label={`Step ${pages.indexOf(current) + 1} of ${pages.length}`}
  >
    {pages.map((page) => (
      <Stack
        key={page}
        fill
        height={4}
        radius="br100"
        background={page < current ? 'primary' : page === current ? 'grey40' : 'grey60'}
      />
    ))}
  </Stack>
);
