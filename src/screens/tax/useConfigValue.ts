import { useMemo } from 'react';
import { useGraphQL } from '../../hooks/useGraphQL';
import { getConfig } from '../../operations/tax';

function parse(text?: string): unknown {
  try {
    return JSON.parse(text ?? '');
  } catch {
    return undefined;
  }
}

/** Loads a JSON value from the backend's configuration. It is `undefined` if it's missing or isn't valid. */
export function useConfigValue<T extends object>(key: string, { keepsSession = false } = {}) {
  const { data, isLoading, reload } = useGraphQL(getConfig, {
    variables: { input: { parameters: { keys: [key] } } },
    keepsSession,
  });
  const text = data?.getConfig?.[key];
  const value = useMemo(() => {
    const parsed = parse(text);
    return typeof parsed === 'object' && parsed ? (parsed as T) : undefined;
  }, [text]);
  return { value, isLoading, reload };
}
