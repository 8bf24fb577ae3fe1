import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { Stack } from '../../components/ui/Stack';
import { useParams } from '../../hooks/useParams';
import { LoadedCard } from './LoadedCard';

declare module '../../constants/routes' {
  interface ScreenParams {
    PrimaryCardSheet: { primaryCardId: string };
  }
}

/** One insight over whatever is open, for links and messages. */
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
