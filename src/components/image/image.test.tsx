import { act, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { config } from '../../config/config';
import { ProgressiveImage } from './ProgressiveImage';
import { iconAddress, isLogo } from './pictureAddress';
import { RenderIcon } from './RenderIcon';

const uploads = `${config.imageUrl}/image/upload`;
const inFolder = (size: string, path: string) => `${uploads}/${size}/v1664474594/kivo-app/${path}`;

test.each([
  ['icons/right-arrow', 12, inFolder('h_48,w_48', 'icons/right-arrow')],
  [
    'https://cdn.test/a/image/upload/v1/b/upload/c.png',
    18,
    'https://cdn.test/a/image/upload/h_72,w_72/v1/b/upload/c.png',
  ],
  ['https://elsewhere.test/logo.png', 20, 'https://elsewhere.test/logo.png'],
  ['data:image/png;base64,AAAA', 20, 'data:image/png;base64,AAAA'],
  // Addresses without encryption count as paths.
  ['http://elsewhere.test/a.png', 20, inFolder('h_80,w_80', 'http://elsewhere.test/a.png')],
])('%s in size %d is requested as %s', (url, size, address) => expect(iconAddress(url, size)).toBe(address));

test('logos have a ring, other icons have none', () =>
  expect(['icons/banks/ins_3', 'icons/merchants/a', 'icons/bank-filter'].map(isLogo)).toEqual([
    true,
    true,
    false,
  ]));

test('a failed icon is replaced by its fallback once, and stays empty if that fails too', () => {
  const image = () => screen.UNSAFE_getByType(Image).props;
  const fail = () => act(() => image().onError());
  const { rerender } = render(<RenderIcon url="icons/a" fallbackImageUrl="icons/b" />);
  fail();
  expect(image().source.uri).toBe(inFolder('h_80,w_80', 'icons/b'));
  fail();
  rerender(<RenderIcon url="icons/c" fallbackImageUrl="icons/b" />);
  fail();
  expect(image().source.uri).toBe(inFolder('h_80,w_80', 'icons/c'));
});

test.each(['', null, undefined])('an icon whose address is %j shows its fallback', (url) => {
  render(<RenderIcon url={url} fallbackImageUrl="icons/b" />);
  expect(screen.UNSAFE_getByType(Image).props.source.uri).toBe(inFolder('h_80,w_80', 'icons/b'));
});

test.each([undefined, '', {}])('a picture whose source is %j has no placeholder', (source) => {
  render(<ProgressiveImage source={source} />);
  expect(screen.UNSAFE_getByType(Image).props.placeholder).toBeUndefined();
});

test('a failed picture is hidden until another one has loaded', () => {
  render(<ProgressiveImage source="https://cdn.test/a.png" />);
  const image = () => screen.UNSAFE_getByType(Image).props;
  const opacity = () => StyleSheet.flatten(image().style)?.opacity;
  act(() => image().onError({ error: 'Not found' }));
  expect(opacity()).toBe(0);
  act(() => image().onLoad({}));
  expect(opacity()).toBeUndefined();
});
