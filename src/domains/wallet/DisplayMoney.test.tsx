import { render, screen } from '@testing-library/react-native';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { DisplayMoney } from './DisplayMoney';

test('screen readers find one element for an amount that is loading, and one for a list', () => {
  render(
    <>
      <DisplayMoney loading />
      <FeatureListItemDimmer />
    </>,
  );
  expect(screen.getAllByRole('progressbar', { name: 'Loading' })).toHaveLength(2);
});
