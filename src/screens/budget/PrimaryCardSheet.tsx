import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Stack } from '../../components/ui/Stack';
import { useParams } from '../../hooks/useParams';
import { LoadedCard } from './LoadedCard';

declare module '../../constants/routes' {
  interface ScreenParams {
    PrimaryCardSheet: { primaryCardId: string };
  }
}

/** Shows one insight on top of the current screen. Links and push messages open it. */
export default function PrimaryCardSheet() {
  const { primaryCardId } = useParams<'PrimaryCardSheet'>();
  return (
    <LayoutWrapper modal title="Insight" withSafeView withScroll background="white">
      <Stack my="s4" style={{ flexGrow: 1 }}>
        <LoadedCard cardId={primaryCardId} />
      </Stack>
    </LayoutWrapper>
  );
}
