import { FormPage } from '../../components/layout/FormPage';
import { SecureForm } from '../../components/secure/SecureForm';
import { Stack } from '../../components/ui/Stack';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { itemFields } from './ItemFields';
import { getPageHeading, kindOf } from './kinds';
import { useAddItem } from './useAddItem';

declare module '../../constants/routes' {
  interface ScreenParams {
    AddSecureAdditionalData: { id: string };
  }
}

/** Adds an item to identity monitoring, for example a document, a card or an address. */
export function AddSecureAdditionalData() {
  const { id = '' } = useParams<'AddSecureAdditionalData'>();
  const kind = kindOf(id);
  const form = useAddItem(kind);
  const Fields = kind && itemFields[kind];
  useOpened(`(KA) Opened Add ${id} Screen`);
  return (
    <FormPage
      modal
      title={`Add ${getPageHeading(id)}`}
      buttonLabel={Fields && 'Add'}
      isLoading={form.isLoading}
      onSubmit={form.add}
    >
      <SecureForm form={form.vault}>
        {/* The fields of a card have their own margin. */}
        <Stack mt={kind === 'creditCard' ? undefined : 's4'}>{Fields && <Fields {...form} />}</Stack>
      </SecureForm>
    </FormPage>
  );
}
