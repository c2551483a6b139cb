import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';

/** Scrolls the frame around until the view is seen. */
export const RevealContext = createContext<(target: View) => void>(() => undefined);

export interface KeepInViewProps {
  /** Each new message brings the content into view: on a small phone it may lie below the edge. */
  message: string | null | undefined;
  children: ReactNode;
}

export function KeepInView({ message, children }: KeepInViewProps) {
  const reveal = useContext(RevealContext);
  const content = useRef<View>(null);

  useEffect(() => {
    if (message && content.current) reveal(content.current);
  }, [message, reveal]);

  return <View ref={content}>{children}</View>;
}
