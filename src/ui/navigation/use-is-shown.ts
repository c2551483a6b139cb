import { useNavigation } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';

/** To be asked after an answer: the component is still there, and its screen is the one on top. */
export function useIsShown(): () => boolean {
  const navigation = useNavigation();
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return useCallback(() => isMounted.current && navigation.isFocused(), [navigation]);
}
