import { Accordion } from '../../components/accordion/Accordion';
import { HTMLRender } from '../../components/html/HTMLRender';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { scoreFactorsData } from '../../domains/drive/scoreFactorsData';

const [acceleration, ...others] = scoreFactorsData;
const factors = [...others, { ...acceleration!, title: 'Aggresive Acceleration' }];

const indicators = [
  ['Excellent', 'green20'],
  ['Good', 'blue20'],
  ['Average', 'orange20'],
  ['Poor', 'red20'],
] as const;

const introduction =
  'It is affected by your driving habits. This is derived from event ratings which  comprises of:';

/** `isFirst`: there are no other questions above. */
export const DriveQuestions = ({ isFirst }: { isFirst: boolean }) => (
  <>
    <Accordion
      title="What factors determine my driving score?"
      headerContentWidth="90%"
      initialExpanded={isFirst}
    >
      <HTMLRender html={introduction} />
      {factors.map(({ title, iconUri, subtitle }) => (
        <FeatureListItem
          key={title}
          title={title}
          subtitle={subtitle}
          maxSubTitleLines={3}
          maxContentWidth="95%"
          iconUri={iconUri}
          lastItem={title === factors.at(-1)?.title}
        />
      ))}
    </Accordion>
    <Accordion
      title="What are my driving performance indicators?"
      headerContentWidth="90%"
      initialExpanded={false}
    >
      {indicators.map(([name, color]) => (
        <Stack key={name} row align="center" gap="s3" py="s2">
          <Stack size={20} radius="br100" background={color} />
          <Text preset="medium" color={color}>
            {name}
          </Text>
        </Stack>
      ))}
    </Accordion>
  </>
);
