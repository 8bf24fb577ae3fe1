import { useState } from 'react';
import { Icon } from '../../components/icons/Icon';
import { RenderIcon } from '../../components/image/RenderIcon';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useReported } from '../../hooks/useOpened';
import type { useConfigValue } from './useConfigValue';

export interface Faq {
  icon: string;
  title: string;
  subTitle: string;
  shortSubTitle: string;
}

const line = { borderBottomWidth: 1, borderBottomColor: '#E2E2E2' };

/** Questions with the same icon are a group, which opens and closes as a whole. */
export function TaxFaqs({ value, isLoading, reload }: ReturnType<typeof useConfigValue<Faq[]>>) {
  const [expanded, setExpanded] = useState<Record<string, boolean | undefined>>({});
  useReported('clicked', '(KA) Opened Tax Return');
  const faqs = Array.isArray(value) ? value : [];
  return (
    <Stack mt="s6">
      <Text preset="heading" role="heading" mb="s2">
        Frequently asked questions
      </Text>
      {!value && !isLoading && <LoadFailed compact message="The questions didn’t load." onRetry={reload} />}
      {faqs.map(({ icon, title, subTitle, shortSubTitle }, index) => {
        const isOpen = !!expanded[icon];
        return (
          <Press
            key={title}
            bounce={false}
            aria-expanded={isOpen}
            onPress={() => setExpanded({ ...expanded, [icon]: !isOpen })}
            row
            align="center"
            gap="s3"
            py="s4"
            style={index < faqs.length - 1 && line}
          >
            <RenderIcon url={`icons/${icon}.png`} size={50} />
            <Stack fill gap="s1">
              <Text preset="body medium">{title}</Text>
              <Text preset="small" color="secondary">
                {isOpen ? subTitle : shortSubTitle}
              </Text>
            </Stack>
            <Icon name={isOpen ? 'chevDown' : 'chevUp'} size={20} color="grey40" />
          </Press>
        );
      })}
    </Stack>
  );
}
