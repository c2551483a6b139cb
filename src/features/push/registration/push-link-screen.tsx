import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect, useRef } from 'react';
import { openFromLink } from './push';

/** Where a push link lands. It shows nothing and leads on. */
export function PushLinkScreen() {
  const params = useLocalSearchParams();
  const navigation = useNavigation();
  const hasOpened = useRef(false);

  useEffect(() => {
    if (hasOpened.current) return;
    hasOpened.current = true;
    openFromLink(params, navigation.getState()?.index === 1);
  }, [params, navigation]);

  return null;
}
