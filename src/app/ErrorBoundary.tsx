import { Component, type ComponentType, type ReactNode } from 'react';
import { captureException } from '../telemetry/crashReporting';

interface ErrorBoundaryProps {
  fallback: ComponentType;
  children?: ReactNode;
}

/** Puts the fallback in the place of everything below once something there can't be drawn. */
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
