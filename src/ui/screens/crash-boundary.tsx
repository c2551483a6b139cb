import { Component, type ComponentType, type ReactElement, type ReactNode } from 'react';
import { ru } from '@/i18n/first';
import { RetryScreen } from './retry-screen';

export interface CrashNoticeProps {
  onRetry: () => void;
}

interface CrashBoundaryProps {
  children?: ReactNode;
  /** Stands in for the children; a whole screen unless given. */
  Notice?: ComponentType<CrashNoticeProps>;
}

/** Keeps what can't be drawn from ending the whole app. A retry mounts the children anew. */
export class CrashBoundary extends Component<CrashBoundaryProps, { hasCrashed: boolean }> {
  state = { hasCrashed: false };

  static getDerivedStateFromError() {
    return { hasCrashed: true };
  }

  render() {
    const { children, Notice = CrashedScreen } = this.props;
    if (!this.state.hasCrashed) return children;
    return <Notice onRetry={() => this.setState({ hasCrashed: false })} />;
  }
}

function CrashedScreen({ onRetry }: CrashNoticeProps) {
  return <RetryScreen title={ru.common.appName} hint={ru.errors.unknown} onRetry={onRetry} />;
}

/** A navigator's `screenLayout`: each of its screens fails alone. */
export function withCrashBoundary({ children }: { children: ReactElement }) {
  return <CrashBoundary>{children}</CrashBoundary>;
}
