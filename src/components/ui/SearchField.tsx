import { Icon } from '../icons/Icon';
import { TextField, type TextFieldProps } from './TextField';

export const SearchField = (props: Omit<TextFieldProps, 'left'>) => (
  <TextField
    placeholder="Search"
    autoCorrect={false}
    returnKeyType="search"
    left={<Icon name="search" size={20} color="grey30" />}
    {...props}
  />
);
