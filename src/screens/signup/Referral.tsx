import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { Icon } from '../../components/icons/Icon';
import { FormPage } from '../../components/layout/FormPage';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { TextField } from '../../components/ui/TextField';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateUserMutation } from '../../operations/user';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';

const LEAVE_MS = 1500;

export default function Referral() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [code, setCode] = useState('');
  const [problem, setProblem] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);
  const [isApplied, setIsApplied] = useState(false);

  async function apply() {
    setIsLoading(true);
    const input = { joiningRefCode: code, signupChannel: 'App' };
    const message = problemIn(checkSuccess(await fetch(updateUserMutation, { variables: { input } })));
    setIsLoading(false);
    setProblem(message);
    setIsApplied(!message);
    if (!message) later(() => nav.push('Loose', { screen: 'VerifyIdentity' }), LEAVE_MS);
  }

  return (
    <FormPage
      title="Enter referral code"
      subTitle="This can be used to get a discount or any offer on your subscription or offered features."
      buttonLabel="Apply"
      isLoading={isLoading}
      onSubmit={apply}
    >
      <TextField
        placeholder="Enter referral code here"
        value={code}
        onChangeText={setCode}
        maxLength={30}
        autoCapitalize="characters"
        autoCorrect={false}
        right={isApplied && <Icon name="checkmark" size={20} color="kivoGreenDark" />}
      />
      <ErrorMessage message={problem} />
    </FormPage>
  );
}
