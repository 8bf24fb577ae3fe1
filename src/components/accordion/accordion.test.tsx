import { render, screen, userEvent } from '@testing-library/react-native';
import { Text } from '../ui/Text';
import { Accordion } from './Accordion';
import { RichAccordion } from './RichAccordion';

test.each([
  ['Accordion', Accordion],
  ['RichAccordion', RichAccordion],
])('%s calls onPress with the new state', async (_, Section) => {
  const onPress = jest.fn();
  render(
    <Section title="Fees" onPress={onPress}>
      <Text>Thirty dollars</Text>
    </Section>,
  );
  const header = screen.getByRole('button', { name: 'Fees' });
  expect(header).toBeExpanded();
  await userEvent.press(header);
  expect(onPress).toHaveBeenLastCalledWith(false);
  expect(screen.queryByText('Thirty dollars')).toBeNull();
  await userEvent.press(header);
  expect(onPress).toHaveBeenLastCalledWith(true);
  expect(screen.getByText('Thirty dollars')).toBeOnTheScreen();
});

test('with disableAccordianView a section shows no content and ignores taps', async () => {
  const onPress = jest.fn();
  render(
    <RichAccordion title="Fees" disableAccordianView onPress={onPress}>
      <Text>Thirty dollars</Text>
    </RichAccordion>,
  );
  await userEvent.press(screen.getByText('Fees'));
  expect(onPress).not.toHaveBeenCalled();
  expect(screen.queryByText('Thirty dollars')).toBeNull();
});
