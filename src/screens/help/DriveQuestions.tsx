import { Accordion } from '../../components/accordion/Accordion';
import { HTMLRender } from '../../components/html/HTMLRender';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

const scoreFactorsData = [
  {
    title: 'Speeding',
    icon: 'images/speeding.png',
    subtitle: 'Laying of the gas pedal will help you take your score from great to amazing!',
  },
  {
    title: 'Phone use',
    icon: 'images/phoneUse.png',
    subtitle: 'Try putting your phone down to make your score higher.',
  },
  {
    title: 'Hard Brake',
    icon: 'images/individualDrivers.png',
    subtitle: 'Leave a gap of at least 2 seconds between your car and the car right in',
  },
  {
    title: 'Hard Turn',
    icon: 'images/hardTurn.png',
    subtitle: 'Laying off the hard cornering would make you even safer.',
  },
  {
    title: 'Aggresive Acceleration',
    icon: 'images/aggresiveAcceleration.png',
    subtitle: 'Laying off the harsh accelerations would make you even safer.',
  },
];

const indicators = [
  ['Excellent', 'green20'],
  ['Good', 'blue20'],
  ['Average', 'orange20'],
  ['Poor', 'red20'],
] as const;

const factors =
  'It is affected by your driving habits. This is derived from event ratings which  comprises of:';

/** How the driving score comes about. `isFirst`: no other question stands above. */
export const DriveQuestions = ({ isFirst }: { isFirst: boolean }) => (
  <>
    <Accordion
      title="What factors determine my driving score?"
      headerContentWidth="90%"
      initialExpanded={isFirst}
    >
      <HTMLRender html={factors} />
      {scoreFactorsData.map(({ title, icon, subtitle }) => (
        <FeatureListItem
          key={title}
          title={title}
          subtitle={subtitle}
          maxSubTitleLines={3}
          maxContentWidth="95%"
          iconUri={icon}
          lastItem={title === scoreFactorsData.at(-1)?.title}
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
