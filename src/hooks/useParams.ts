import { useRoute } from '@react-navigation/native';

/** A screen's parameters, whether it was opened inside a stack or by itself. Any of them can be missing. */
export function useParams<T extends object>(): Partial<T> {
  const params = useRoute().params as (Partial<T> & { params?: Partial<T> }) | undefined;
  return { ...params, ...params?.params } as Partial<T>;
}
