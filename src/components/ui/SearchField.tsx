import { Icon } from '../icons/Icon';
import { TextField, type TextFieldProps } from './TextField';

/** Takes the words that something is looked for by. */
export const SearchField = (props: Omit<TextFieldProps, 'left'>) => (
  <TextField
    placeholder="Search"
    autoCorrect={false}
    returnKeyType="search"
    left={<Icon name="search" size={20} color="grey30" />}
    {...props}
  />
);
