import { Specimen } from '../gallery/Specimen';
import { Text } from '../ui/Text';
import { Accordion } from './Accordion';
import { RichAccordion } from './RichAccordion';

const answer = (
  <Text color="secondary" mt="s1" mb="s4">
    A transfer to a bank account takes one to three business days. To a debit card it takes a few minutes.
  </Text>
);

export default function AccordionGallery() {
  return (
    <>
      <Specimen name="Accordion, open and closed">
        <Accordion title="How long does a transfer take?" noMarginTop>
          {answer}
        </Accordion>
        <Accordion
          title="What happens when I can't pay back an advance on the day that it is due?"
          initialExpanded={false}
        >
          {answer}
        </Accordion>
      </Specimen>
      <Specimen name="Accordion, with an icon and a number">
        <Accordion
          title="Upcoming bills"
          hideIcon={false}
          iconSize={40}
          backgroundColor="yellow70"
          isFlexRow
          semiBold
          noMarginTop
          titleSuffixComponent={
            <Text color="secondary" ml="s2">
              3
            </Text>
          }
        >
          {answer}
        </Accordion>
      </Specimen>
      <Specimen name="RichAccordion">
        <RichAccordion
          title="Bank fees"
          subTitle="$34 in the last three months"
          backgroundColor="red70"
          hideLineIfExpanded
        >
          {answer}
        </RichAccordion>
        <RichAccordion
          title="Income"
          htmlSubTitle="<b>$2,400</b> a month"
          backgroundColor="green70"
          initialExpanded={false}
        >
          {answer}
        </RichAccordion>
        <RichAccordion
          title="Own pictures for open and closed"
          titleSuffixComponent={
            <Text preset="small" color="secondary" ml="s2">
              3
            </Text>
          }
          hideIcon
          expandUri="icons/close-filter"
          collapseUri="icons/right-arrow"
          initialExpanded={false}
        >
          {answer}
        </RichAccordion>
        <RichAccordion
          title="Only its row"
          subTitle="Nothing to open"
          backgroundColor="grey70"
          disableAccordianView
          lastItem
        />
      </Specimen>
    </>
  );
}
