import { useState } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { TextButton } from '../../components/button/TextButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Chip } from '../../components/ui/Chip';
import { Picker } from '../../components/ui/Picker';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { CurrentInsuranceProvider } from '../../domains/drive/CurrentInsuranceProvider';
import { useOpened } from '../../hooks/useOpened';
import { entered, selected } from '../../telemetry/events';
import { type Answers, EmploymentType, firstAnswers, isSalaried, TotalAnnualIncome } from './answers';
import { useInsuranceQuestions } from './useInsuranceQuestions';

const MAX_LENGTH = 25;

const optionsOf = <T extends string>(values: Record<string, T>) =>
  Object.values(values).map((value) => ({ value, label: value }));
const providers = optionsOf(CurrentInsuranceProvider);
const employments = optionsOf(EmploymentType);

export function InsuranceOnboard() {
  const { flow, isLoading, submit, skip } = useInsuranceQuestions();
  useOpened('(KA) Opened Auto insurance info screen', { flowName: flow });
  const [answers, setAnswers] = useState(firstAnswers);
  const setAnswer = (change: Partial<Answers>) => setAnswers((before) => ({ ...before, ...change }));

  return (
    <LayoutWrapper title="Auto insurance" withSafeView withKeyboardAvoidingView>
      <ScrollView
        tabIndex={0}
        style={{ flex: 1 }}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <PageHeading
          title="Save up to 40% on insurance premiums"
          subTitle="We'll need these details to get the best quotes for you"
        />
        <Container>
          <Picker
            label="Who is your current insurance provider?"
            options={providers}
            value={answers.currentInsuranceProvider}
            onChange={(currentInsuranceProvider) => {
              const data = { selectedPrompt: currentInsuranceProvider };
              selected('(KA) Selected Who is your current insurance provider?', data);
              setAnswer({ currentInsuranceProvider });
            }}
          />
          <Picker
            label="Salaried or self-employed?"
            options={employments}
            value={answers.employmentType}
            onChange={(employmentType) => {
              selected('(KA) Selected are you salaried or self employed?', {
                selectedPrompt: employmentType,
              });
              setAnswer({ employmentType });
            }}
          />
          {isSalaried(answers) && (
            <TextField
              label="Where do you work?"
              placeholder="Employer name"
              value={answers.employer}
              autoCapitalize="none"
              autoCorrect={false}
              onChangeText={(text) => setAnswer({ employer: text.slice(0, MAX_LENGTH) })}
              onBlur={() => {
                const { employer } = answers;
                if (employer) entered('(KA) Entered where do you work now', { whereDoYouWork: employer });
              }}
            />
          )}
          <Text mb="s2">Total annual income?</Text>
          <Stack row wrap gap="s2" mb="s6" role="group" aria-label="Total annual income?">
            {Object.values(TotalAnnualIncome).map((band) => (
              <Chip
                key={band}
                label={band}
                selected={band === answers.totalAnnualIncome}
                onPress={() => {
                  selected('(KA) Selected annual salary', { selectedAnnualIncome: band });
                  setAnswer({ totalAnnualIncome: band });
                }}
              />
            ))}
          </Stack>
        </Container>
      </ScrollView>
      <StickyFooter noBorder>
        <CustomButton
          label="Continue"
          disabled={!answers.totalAnnualIncome}
          loading={isLoading}
          onPress={() => submit(answers)}
        />
        <TextButton label="Skip" onPress={skip} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
