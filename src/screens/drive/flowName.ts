import { useParams } from '../../hooks/useParams';

declare module '../../constants/routes' {
  interface ScreenParams {
    CarInsurance: { flowName: string };
    KivoDriveStart: { flowName: string };
    ZendriveCarousel: { flowName: string };
    KivoDrive: { flowName: string };
  }
}

/** Where the person came from, for events and the pages that follow. A link doesn't say. */
export const useFlowName = (): string =>
  useParams<'CarInsurance' | 'KivoDriveStart' | 'ZendriveCarousel' | 'KivoDrive'>().flowName ?? 'deeplink';
