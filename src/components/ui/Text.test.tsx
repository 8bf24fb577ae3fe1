import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Text } from './Text';

const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style);

test('a nested text only changes the styles that it sets', () => {
  render(
    <Text preset="h1" color="secondary">
      {'Owed '}
      <Text preset="bold">$20</Text>
    </Text>,
  );
  expect(styleOf('$20')).toEqual({ fontFamily: 'ClashDisplay-Medium' });
});

test('a font without a size has the default size, and a size without a font the default font', () => {
  render(
    <>
      <Text preset="medium">face</Text>
      <Text preset="text20">size</Text>
    </>,
  );
  expect(styleOf('face')).toMatchObject({ fontSize: 16, lineHeight: 22, fontFamily: 'ClashGrotesk-Medium' });
  expect(styleOf('size')).toMatchObject({ fontSize: 40, lineHeight: 48, fontFamily: 'ClashGrotesk-Regular' });
});
