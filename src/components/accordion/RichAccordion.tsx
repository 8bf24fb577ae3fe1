import { type ReactNode, useState } from 'react';
import type { DimensionValue } from 'react-native';
import type { Color } from '../../constants/tokens';
import { FeatureListItem } from '../list/FeatureListItem';
import { Accordion } from './Accordion';
import { ExpandIndicator, type IndicatorPictures } from './ExpandIndicator';

interface RichAccordionProps extends IndicatorPictures {
  title?: string;
  subTitle?: string;
  htmlSubTitle?: string;
  /** The default is 2. */
  maxSubTitleLines?: number;
  iconUri?: string;
  iconSize?: number;
  hideIcon?: boolean;
  backgroundColor?: Color;
  titleSuffixComponent?: ReactNode;
  fromZendrive?: boolean;
  maxContentWidth?: DimensionValue;
  lastItem?: boolean;
  /** Shows the line under the header only while the section is closed. */
  hideLineIfExpanded?: boolean;
  children?: ReactNode;
  initialExpanded?: boolean;
  onPress?: (isOpen: boolean) => unknown;
  /** Shows only the header, as a row that can't be tapped. */
  disableAccordianView?: boolean;
}

// `FeatureListItem` only shows the indicator if the row has an action. `Accordion` handles the tap itself.
const noAction = () => undefined;

/** A section whose header looks like the other rows of a list. */
export function RichAccordion({
  subTitle,
  iconSize = 48,
  maxContentWidth = '80%',
  lastItem = false,
  hideLineIfExpanded = false,
  children,
  initialExpanded = true,
  onPress,
  disableAccordianView = false,
  expandUri,
  collapseUri,
  ...row
}: RichAccordionProps) {
  const [isOpen, setIsOpen] = useState(initialExpanded);
  const header = {
    ...row,
    subtitle: subTitle,
    iconSize,
    maxContentWidth,
    lastItem: hideLineIfExpanded ? isOpen : lastItem,
    forceDisableTouchEvents: true,
  };
  if (disableAccordianView) return <FeatureListItem {...header} />;
  return (
    <Accordion
      initialExpanded={initialExpanded}
      onPress={(willOpen) => {
        onPress?.(willOpen);
        setIsOpen(willOpen);
      }}
      richHeader={
        <FeatureListItem
          {...header}
          onPress={noAction}
          actionIcon={<ExpandIndicator isOpen={isOpen} expandUri={expandUri} collapseUri={collapseUri} />}
        />
      }
    >
      {children}
    </Accordion>
  );
}
