import { useRoute } from '@react-navigation/native';
import { useServices } from '../../services/useServices';
import { CustomButton } from '../button/CustomButton';
import { LayoutWrapper } from './LayoutWrapper';
import { PageHeading } from './PageHeading';
import { StickyFooter } from './StickyFooter';

/** "DebitCardLinking" reads as "Debit card linking". */
const readable = (name: string) => name.replace(/(?<=[a-z])([A-Z])/g, (letter) => ` ${letter.toLowerCase()}`);

/** Stands in for a screen that isn't built yet, and says so. */
export function NotBuilt() {
  const { nav } = useServices();
  const title = readable(useRoute().name);
  const canGoBack = nav.canGoBack();
  return (
    <LayoutWrapper title={title} withSafeView hideBack={!canGoBack}>
      <PageHeading title={title} subTitle="This page is not built yet." />
      {canGoBack && (
        <StickyFooter noBorder>
          <CustomButton label="Go back" onPress={nav.pop} />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
