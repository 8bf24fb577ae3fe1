import type { ReactNode } from 'react';
import { GaugeMeter } from '../../components/charts/GaugeMeter';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { radii } from '../../constants/tokens';
import type { CreditSummary } from '../../operations/creditResponses';
import { screenWidth } from '../../platform/screen';
import { calendarDay, formatDateToDDMMMYYYY } from '../../utils/dates';
import { FULL_SCORE } from './CreditScore';
import { wholeNumberOf } from './figures';

interface HalfProps {
  caption: string;
  score: number;
  isLoading?: boolean;
  placeholder?: boolean;
  children?: ReactNode;
}

const foot = { borderBottomLeftRadius: radii.br40 - 1, borderBottomRightRadius: radii.br40 - 1 };
const size = screenWidth * 0.38;

const Half = ({ caption, score, placeholder = false, children, ...gauge }: HalfProps) => (
  <Stack width="47%" align="center">
    <Text preset="small" color="secondary" mb="s4">
      {caption}
    </Text>
    <GaugeMeter
      {...gauge}
      value={score / FULL_SCORE}
      label={placeholder ? `${caption}: none yet` : `${caption}: ${score} of ${FULL_SCORE}`}
      placeholder={placeholder}
      size={size}
      strokeWidth={20}
    />
    <Stack align="center" px="s2" style={{ marginTop: -40, minHeight: 88 }}>
      {children}
    </Stack>
  </Stack>
);

const Figure = ({ children }: { children?: ReactNode }) => <Text preset="large">{children || ' '}</Text>;
const Sentence = ({ text, isQuiet }: { text: string; isQuiet?: boolean }) => (
  <Text preset="small" align="center" color={isQuiet ? 'secondary' : 'primary'}>
    {text}
  </Text>
);

interface ScoreComparisonProps {
  summary: CreditSummary;
  simulated?: number;
  isBusy: boolean;
}

export function ScoreComparison({ summary, simulated, isBusy }: ScoreComparisonProps) {
  const { value, status } = summary.score ?? {};
  const current = wholeNumberOf(value);
  const reported = formatDateToDDMMMYYYY(calendarDay(summary.lastUpdatedAt));
  const isBetter = !!value && (simulated ?? 0) > current;
  return (
    <Stack border="grey60" radius="br40">
      <Stack row justify="between" pt="s4" pb="s2">
        <Half caption="Current score" score={current}>
          <Figure>{value}</Figure>
          <Sentence
            text={
              status && status !== 'NA'
                ? `Your credit score is ${status.toLowerCase()}!`
                : 'You don’t have sufficient data for a credit score'
            }
          />
        </Half>
        {/* The fixed height keeps the arrow between the gauges, however long the texts below them are. */}
        <Stack justify="center" height={size} mt="s8">
          <RenderIcon url="icons/dubbleChevRight_ysuifx.png" size={16} />
        </Stack>
        <Half
          caption="Simulated score"
          score={simulated ?? 0}
          isLoading={isBusy}
          placeholder={simulated === undefined}
        >
          {!isBusy && (
            <>
              <Figure>{simulated}</Figure>
              {simulated === undefined ? (
                <Sentence isQuiet text="Choose an option" />
              ) : (
                <Sentence text={`Your credit score may ${isBetter ? 'improve' : 'degrade'}`} />
              )}
            </>
          )}
        </Half>
      </Stack>
      {!!reported && (
        // The card can't clip its corners, because the needles stick out of it. So this bar rounds its own.
        <Stack px="s4" py="s2" background="grey70" style={foot}>
          <Text preset="small" color="secondary">
            Report: {reported}
          </Text>
        </Stack>
      )}
    </Stack>
  );
}
