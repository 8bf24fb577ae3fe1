import { memo } from 'react';
import { Accordion } from '../../components/accordion/Accordion';
import { HTMLRender } from '../../components/html/HTMLRender';
import { Stack } from '../../components/ui/Stack';
import { colorValue } from '../../constants/tokens';
import type { CheatSheetSection, LendingMetrics } from '../../operations/advanceResponses';
import { pushAccordionEvent } from '../../telemetry/PushEvent';
import { bodyOf } from './goals';
import { FigureButtons, RenderCheatsheetCardCTA } from './SectionButtons';
import { VisualComponentsBySection } from './SectionVisual';

interface CheatsheetRowProps {
  section: CheatSheetSection;
  lendingMetrics: LendingMetrics;
  done: boolean;
}

const body = { color: colorValue('secondary'), fontSize: 16, lineHeight: 24 };

export const CheatsheetRow = memo(function CheatsheetRow({
  section,
  lendingMetrics,
  done,
}: CheatsheetRowProps) {
  const { id, title, icon, bodyPart2 } = section;

  function reportTap(willOpen: boolean) {
    const data = { type: done ? 'done' : 'todo', cardName: title };
    pushAccordionEvent(`${title} on CheatSheet`, !willOpen, data);
  }

  return (
    <Stack background="white" border="#EBEBEB" radius="br40" p="s4" mx="s4" mb="s4">
      <Accordion
        title={title}
        iconUri={`icons/${icon || 'checkmark_kp9mrn'}`}
        iconSize={40}
        noMarginTop
        onPress={reportTap}
      >
        <Stack mt="s3">
          <HTMLRender html={bodyOf(section, lendingMetrics, done)} bStyles={body} />
          <Stack mt="s2">
            <VisualComponentsBySection sectionId={id} lendingMetrics={lendingMetrics} done={done} />
          </Stack>
          <FigureButtons section={section} done={done} />
          {!done && !!bodyPart2 && (
            <Stack mt="s2">
              <HTMLRender html={bodyPart2} bStyles={body} />
            </Stack>
          )}
          {!done && <RenderCheatsheetCardCTA section={section} />}
        </Stack>
      </Accordion>
    </Stack>
  );
});
