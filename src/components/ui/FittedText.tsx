import { Text } from 'react-native';

/** Phones shrink a text to its place by themselves. */
export const FittedText = Text;
