import { FlashList } from '@shopify/flash-list';
import { startTransition, useEffect, useMemo, useState } from 'react';
import type { ViewToken } from 'react-native';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { SwipeTabs } from '../../components/tabs/SwipeTabs';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import type { CheatSheetSection, LendingMetrics } from '../../operations/advanceResponses';
import { screenWidth } from '../../platform/screen';
import { clicked, opened, report } from '../../telemetry/events';
import { CheatsheetRow } from './CheatsheetRow';
import { splitSections } from './goals';

const BACKGROUND = '#F5F5F5';
const side = screenWidth / 2;

export const CheatSheetDoneEmptyState = () => (
  <Stack center p="s6" gap="s4">
    <CustomImage
      source={pictureAddress('kivo-app/images/cheatsheet-empty')}
      contentFit="contain"
      style={{ width: side, height: side }}
    />
    <Text color="secondary" align="center">
      Complete your pending items and get closer to qualifying for instant cash
    </Text>
  </Stack>
);

interface CardsProps {
  sections: CheatSheetSection[];
  lendingMetrics: LendingMetrics;
  done: boolean;
}

const idOf = ({ id }: CheatSheetSection) => id;
const seen = { itemVisiblePercentThreshold: 30 };
/** Higher than all cards together, so that none is rendered during scrolling: the charts would interrupt it. */
const DRAW_DISTANCE = 20_000;

function Cards({ sections, lendingMetrics, done }: CardsProps) {
  const [reportSeen] = useState(() => ({ changed }: { changed: ViewToken<CheatSheetSection>[] }) => {
    const [card] = changed;
    if (!card?.isViewable) return;
    const additionalData = { type: done ? 'done' : 'todo', cardName: card.item.title };
    report('viewed', '(KA) Viewed Card in cheat sheet', additionalData);
  });
  // Two cards are rendered at once, the others one by one, so that the first ones appear sooner.
  const [renderedCount, setRenderedCount] = useState(2);
  const cards = useMemo(() => sections.slice(0, renderedCount), [sections, renderedCount]);
  useEffect(() => {
    if (renderedCount < sections.length) startTransition(() => setRenderedCount(renderedCount + 1));
  }, [renderedCount, sections]);

  return (
    <FlashList
      data={cards}
      drawDistance={DRAW_DISTANCE}
      renderItem={({ item }) => <CheatsheetRow section={item} lendingMetrics={lendingMetrics} done={done} />}
      keyExtractor={idOf}
      // With a type of its own, no card reuses the view of another, which may be expanded.
      getItemType={idOf}
      showsVerticalScrollIndicator={false}
      bounces={!done || sections.length > 0}
      contentContainerStyle={{ paddingTop: 16, paddingBottom: 24 }}
      maintainVisibleContentPosition={{ disabled: true }}
      viewabilityConfig={seen}
      onViewableItemsChanged={reportSeen}
      ListEmptyComponent={done ? CheatSheetDoneEmptyState : null}
    />
  );
}

export function SectionTabs({ lendingMetrics }: { lendingMetrics: LendingMetrics }) {
  const { todo, done } = useMemo(() => splitSections(lendingMetrics), [lendingMetrics]);
  const [tab, setTab] = useState(0);
  useOpened('(KA) Opened To Do cards on Cheat sheet', { noOfCards: todo.length });

  function select(next: number) {
    setTab(next);
    if (next === 0) return clicked('(KA) Clicked on To Do cards on Cheat sheet');
    opened('(KA) Opened Done cards on Cheat sheet', { doneSections: done.length });
    clicked('(KA) Clicked on Done cards on Cheat sheet');
  }

  return (
    <SwipeTabs
      look="text"
      background={BACKGROUND}
      current={tab}
      onChange={select}
      tabs={[
        {
          label: `To do (${todo.length})`,
          page: <Cards sections={todo} lendingMetrics={lendingMetrics} done={false} />,
        },
        {
          label: `Done (${done.length})`,
          page: <Cards sections={done} lendingMetrics={lendingMetrics} done />,
        },
      ]}
    />
  );
}
