import { Component, type ComponentType, type ReactNode } from 'react';
import { captureException } from '../telemetry/crashReporting';

interface ErrorBoundaryProps {
  fallback: ComponentType;
  children?: ReactNode;
}

/** Shows the fallback if a component inside of it throws an error while rendering. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { error: boolean }> {
  override state = { error: false };

  static getDerivedStateFromError() {
    return { error: true };
  }
  override componentDidCatch(error: unknown, info: unknown) {
    captureException(error, info);
  }
  override render() {
    const { fallback: Fallback, children } = this.props;
    return this.state.error ? <Fallback /> : children;
  }
}
