/*
 * Asks for consent to share driving data before the user joins the programme. The terms are an
 * HTML string rendered in a scroll view, with the button in a footer outside it, so it stays
 * visible without scrolling. Agreeing either enrols the user directly or first asks for the
 * current insurer, depending on the loaded user data.
 */
import { ScrollView, type TextStyle } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { HTMLRender } from '../../components/html/HTMLRender';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { colorValue, faces } from '../../constants/tokens';
import { useUserData } from '../../domains/user/useUserData';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { useEnrolment } from './useEnrolment';

const FAQS = 'kivo://help-and-support-from-zendrive/fromZendrive';

/**
 * Filled in once, when the module loads, with the two link targets. It's markup, so a plain
 * ampersand in the text has to be written as `&amp;`.
 */
const terms = `<h3>OPT-IN REQUIRED DISCLAIMER:</h3><p>By clicking on "Agree &amp; continue" below, you consent to Kivo sharing information about you with third party driving analytics provider Zendrive and with one or more insurance companies who may be willing to offer you a quote for auto insurance.The information that may be shared includes your driving experience collected through this smartphone and other information you have shared with Kivo.See the <a href="${FAQS}">FAQs</a> and <a href="${config.website}/privacy">Privacy policy</a> for more information.</p>`;

const body = { fontSize: 16, lineHeight: 20, fontFamily: faces.textRegular };
/**
 * Keyed by HTML tag. `p` repeats the font settings of `body` but sets no colour.
 */
const styles: Record<string, TextStyle> = {
  body: { ...body, color: colorValue('grey30') },
  h3: { color: colorValue('black'), fontFamily: faces.displaySemibold, marginBottom: 8 },
  p: body,
  a: { color: 'rgba(39, 110, 241, 1)', textDecorationLine: 'underline' },
};

export function TermsOfServicesKivoDrive() {
  useOpened('(KA) Opened Terms of Service Screen');
  const { nav } = useServices();
  const { data: user } = useUserData();
  // One hook supplies the guard, the enrolment call and the busy flag, which shows as loading on
  // the button.
  const { isBusy, once, join } = useEnrolment('Terms of service');

  function agree() {
    // Logged outside `once`, so the event goes out on every call of `agree`.
    clicked("(KA) Clicked 'Agree and Continue' on Terms of Service Screen");
    return once(() => {
      // Returning the result of `join()` hands it to `once`. While the user data is still loading,
      // `user` is undefined and the insurer screen below is opened, just as for a user without an
      // insurer.
      if (user?.adUserDetails?.currentInsuranceProvider) return join();
      nav.push('PostAuth', { screen: 'InsuranceProvider', params: { fromZendrive: true } });
      return undefined;
    });
  }

  return (
    <LayoutWrapper title="Terms of Service" withSafeView>
      <ScrollView tabIndex={0} style={{ flex: 1 }} showsVerticalScrollIndicator={false}>
        <PageHeading title="Terms of Service" />
        <Container>
          <HTMLRender html={terms} styles={styles} />
        </Container>
      </ScrollView>
      <StickyFooter noBorder>
        <Text preset="small" color="grey30" align="center" mb="s3">
          By continuing, you agree to the above terms.
        </Text>
        <CustomButton label="Agree  &  continue" loading={isBusy} onPress={agree} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
