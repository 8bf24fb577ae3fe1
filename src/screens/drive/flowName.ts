import { useParams } from '../../hooks/useParams';

declare module '../../constants/routes' {
  interface ScreenParams {
    CarInsurance: { flowName: string };
    KivoDriveStart: { flowName: string };
    ZendriveCarousel: { flowName: string };
    KivoDrive: { flowName: string };
  }
}

/** The screen that the user came from, for analytics and for the next screens. Links don't set it. */
export const useFlowName = (): string =>
  useParams<'CarInsurance' | 'KivoDriveStart' | 'ZendriveCarousel' | 'KivoDrive'>().flowName ?? 'deeplink';
