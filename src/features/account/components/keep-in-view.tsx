import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';

/** Scrolls the frame around until the view is seen. */
export const RevealContext = createContext<(target: View) => void>(() => undefined);

export interface KeepInViewProps {
  /** Any change of it brings the content into view: on a small phone it may lie below the edge. */
  change: unknown;
  children: ReactNode;
}

export function KeepInView({ change, children }: KeepInViewProps) {
  const reveal = useContext(RevealContext);
  const content = useRef<View>(null);
  const seen = useRef(change);

  useEffect(() => {
    if (seen.current === change) return;
    seen.current = change;
    if (content.current) reveal(content.current);
  }, [change, reveal]);

  return <View ref={content}>{children}</View>;
}
