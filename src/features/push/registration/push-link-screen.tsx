import { useLocalSearchParams } from 'expo-router';
import { useEffect, useRef } from 'react';
import { openFromLink } from './push';

/** Where a push link lands. It shows nothing and leads on. */
export function PushLinkScreen() {
  const params = useLocalSearchParams();
  const hasOpened = useRef(false);

  useEffect(() => {
    if (hasOpened.current) return;
    hasOpened.current = true;
    void openFromLink(params);
  }, [params]);

  return null;
}
