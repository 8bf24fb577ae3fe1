import { render, screen } from '@testing-library/react-native';
import { BarChartStacked } from '../charts/BarChartStacked';
import { Chip } from './Chip';
import { ProgressBar } from './ProgressBar';

test('screen readers get the selected state, the progress and the values of a chart', () => {
  const graph = [{ date: '2024-03-01', value1: 4, value2: 3 }];
  const colors = { color1: 'black', color2: 'grey50', color3: 'white' } as const;
  render(
    <>
      <Chip label="Rent" selected />
      <ProgressBar label="Completion" progress={40} />
      <BarChartStacked height={10} data={{ ...colors, label1: 'Bills', label2: 'Food', graph }} />
    </>,
  );
  expect(screen.getByRole('button', { name: 'Rent', selected: true })).toBeOnTheScreen();
  expect(screen.getByRole('progressbar', { name: 'Completion', value: { now: 40 } })).toBeOnTheScreen();
  expect(screen.getByRole('img', { name: 'Mar: Bills $4, Food $3' })).toBeOnTheScreen();
});
