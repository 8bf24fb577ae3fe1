import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useTax } from '../../domains/tax/useTax';
import { useReported } from '../../hooks/useOpened';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { lookUp } from '../../utils/records';

type Target = 'TaxCarousel' | 'ColumnTax' | 'TaxLanding';

const nextSteps: Record<string, [label: string, target: Target]> = {
  NOT_STARTED: ['File your taxes', 'TaxCarousel'],
  STARTED: ['Resume tax filing', 'ColumnTax'],
  SUBMITTED: ['View Tax Status', 'TaxLanding'],
};
const fallback: [string, Target] = ['File Federal & State taxes for free', 'ColumnTax'];

/** Opens the next step of the user's filing. */
function FileButton() {
  const { nav } = useServices();
  const { taxReturn } = useTax().taxCompleteData;
  const [label, screen] = lookUp(nextSteps, taxReturn?.status) ?? fallback;
  return (
    <CustomButton
      label={label}
      onPress={() => {
        report('clicked', '(KA) File your taxes');
        nav.push('PostAuth', { screen });
      }}
    />
  );
}

interface ExplainerProps {
  /** Shows the partner's name. Otherwise the footer warns of the deadline. */
  isPowered?: boolean;
  children: ReactNode;
}

/** The frame of all screens that explain free filing. */
function Explainer({ isPowered = false, children }: ExplainerProps) {
  useReported('clicked', '(KA) Opened Why file taxes with Kivo Screen');
  return (
    <LayoutWrapper title="Why file taxes with Kivo?" withSafeView>
      <ScrollView
        tabIndex={0}
        aria-label="Why file taxes with Kivo?"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ margin: 20, paddingBottom: 20 }}
      >
        {children}
      </ScrollView>
      <StickyFooter>
        {!isPowered && (
          <Text preset="xsmall medium" color="#E81C28" align="center" mb="s3">
            File your taxes before April 18th to avoid penalty
          </Text>
        )}
        <FileButton />
        {isPowered && (
          <Stack row center gap="s2" mt="s2">
            <Text preset="small">Powered by</Text>
            <CustomImage
              source={pictureAddress('kivo-app/icons/columnLogo.png')}
              alt="Column Tax"
              style={{ width: 100, height: 36 }}
            />
          </Stack>
        )}
      </StickyFooter>
    </LayoutWrapper>
  );
}

const Heading = ({ text, size }: { text: string; size: 24 | 32 }) => (
  <Text role="heading" preset={size === 32 ? 'h1' : 'headingLarge'} mb="s2">
    {text}
  </Text>
);

const documents = [
  ['Personal info', 'SSN, Bank accounts and more', 'TaxDocumentsProfile'],
  ['Income statements', 'W2, 1099, etc', 'TaxDocumentsIncome'],
  ['Tax deductions', '1098 & more', 'TaxDocumentsMath'],
  ['Expense Receipts', 'Medical Bills, Charitable contribution & more', 'TaxDocumentsDollar'],
] as const;

export const TaxDocuments = () => (
  <Explainer isPowered>
    <Heading size={32} text="Documents" />
    <Text color="secondary">List of all the docs to keep handy while filing your taxes</Text>
    <CustomImage
      source={pictureAddress('kivo-app/images/taxDocumentsBanner.png')}
      contentFit="cover"
      style={{ width: screenWidth, height: 220, marginHorizontal: -20, marginVertical: 16 }}
    />
    {documents.map(([title, subtitle, icon], index) => (
      <FeatureListItem
        key={icon}
        title={title}
        subtitle={subtitle}
        iconUri={`icons/${icon}.png`}
        iconSize={20}
        lastItem={index === documents.length - 1}
      />
    ))}
  </Explainer>
);

/** The list of features stays visible while the user scrolls through the providers. */
const Comparison = () => (
  <>
    <Heading size={24} text="Why we are better!" />
    <Stack height={559} style={{ marginHorizontal: -20 }}>
      <CustomImage
        source={pictureAddress('kivo-app/images/varn_better_v2_1.png')}
        alt="What you get: federal and state returns, the maximum refund, support"
        style={{ position: 'absolute', left: 0, width: 239, height: 559 }}
      />
      <ScrollView
        horizontal
        tabIndex={0}
        aria-label="Kivo and others"
        showsHorizontalScrollIndicator={false}
        style={{ marginLeft: 250 }}
      >
        <CustomImage
          source={pictureAddress('kivo-app/images/varn_better_v1_2.png')}
          alt="Kivo has all of it, others don’t"
          style={{ width: 264, height: 559 }}
        />
      </ScrollView>
    </Stack>
  </>
);

export const TaxCompare = () => (
  <Explainer isPowered>
    <Comparison />
  </Explainer>
);

export const TaxSuccessStories = () => (
  <Explainer isPowered>
    <Heading size={32} text="What people say" />
    <Text color="secondary" mb="s4">
      See what our customers have to say about us
    </Text>
    {[1, 2, 3, 4].map((number) => (
      <CustomImage
        key={number}
        source={pictureAddress(`kivo-app/images/peoplesay${number}.png`)}
        alt={`A customer’s story, ${number} of 4`}
        style={{
          width: 357,
          maxWidth: '100%',
          aspectRatio: 357 / 333,
          alignSelf: 'center',
          marginBottom: 16,
        }}
      />
    ))}
  </Explainer>
);

export const TaxResources = () => (
  <Explainer>
    <Heading size={24} text="Meet our happy customers!" />
    <ScrollView
      horizontal
      tabIndex={0}
      aria-label="Our happy customers"
      showsHorizontalScrollIndicator={false}
      style={{ marginHorizontal: -20, marginBottom: 24 }}
      contentContainerStyle={{ gap: 12, paddingHorizontal: 20 }}
    >
      {[1, 2, 3, 4, 5].map((number) => (
        <CustomImage
          key={number}
          source={pictureAddress(`kivo-app/images/tax_people_review_${number}_v3.png`)}
          alt={`A customer’s story, ${number} of 5`}
          style={{ width: 311, height: 349 }}
        />
      ))}
    </ScrollView>
    <Comparison />
  </Explainer>
);
