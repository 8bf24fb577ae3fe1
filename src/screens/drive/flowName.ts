import { useParams } from '../../hooks/useParams';

/** Where the person came from, for events and the pages that follow. A link doesn't say. */
export const useFlowName = (): string => useParams<{ flowName: string }>().flowName ?? 'deeplink';
