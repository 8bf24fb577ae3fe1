import { useRoute } from '@react-navigation/native';
import type { ParamsOf, ScreenParams } from '../constants/routes';

/**
 * The parameters of the named screen, whether it was opened inside a stack or by itself. Any of them can be missing,
 * and a link can set those that aren't in `appOnly` to any text. `path` is the link's own path.
 */
export function useParams<N extends keyof ScreenParams>(): ParamsOf<N> & { path?: string } {
  const params = useRoute().params as { params?: object } | undefined;
  return { ...params, ...params?.params } as ParamsOf<N> & { path?: string };
}
