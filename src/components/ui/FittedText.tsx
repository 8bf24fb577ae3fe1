import { Text } from 'react-native';

/** Phones shrink a text to fit by themselves. */
export const FittedText = Text;
