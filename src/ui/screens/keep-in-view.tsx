import { createContext, type ReactNode, useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useFirstSaid } from '../display/use-first-said';

/** Scrolls the frame around until the view is seen. */
export const RevealContext = createContext<(target: View, roomBelow: number) => void>(
  () => undefined,
);

export interface KeepInViewProps {
  /** Each new message brings the content into view: on a small phone it may lie below the edge. */
  message: string | null | undefined;
  /** This much of what follows comes into view too. */
  roomBelow?: number;
  children: ReactNode;
}

export function KeepInView({ message, roomBelow = 0, children }: KeepInViewProps) {
  const reveal = useContext(RevealContext);
  const content = useRef<View>(null);

  const news = useFirstSaid(message);

  useEffect(() => {
    if (news && content.current) reveal(content.current, roomBelow);
  }, [news, roomBelow, reveal]);

  return <View ref={content}>{children}</View>;
}
