import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { goBackOr } from '@/ui/navigation/go-back';
import { openFromLink } from './push';

/** Where a push link lands. It shows nothing and leads on. */
export function PushLinkScreen() {
  const params = useLocalSearchParams();
  const isFocused = useIsFocused();
  const hasBegun = useRef(false);
  const [isOver, setIsOver] = useState(false);

  useEffect(() => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    void openFromLink(params).then((hasOpened) => setIsOver(!hasOpened));
  }, [params]);

  // The tap itself may have opened its screen above this one, which is then left on the way back.
  useEffect(() => {
    if (isOver && isFocused) goBackOr('/');
  }, [isOver, isFocused]);

  return null;
}
