import { type ComponentType, useCallback, useEffect, useState } from 'react';
import { ApiError } from '@/core/http/api-error';
import { quietly } from '@/core/quietly';
import { useRetry } from '@/core/use-retry';
import { ru } from '@/i18n/first';
import { RetryScreen } from '@/ui/screens/retry-screen';

/**
 * A screen whose code comes when it is first opened. React's `lazy` would keep it empty for 300 ms
 * however fast the code comes, and a download that fails would end the whole app.
 */
export function lateScreen(load: () => Promise<{ default: ComponentType }>): ComponentType {
  let loaded: ComponentType | null = null;

  return function LateScreen(props: object) {
    const [Screen, setScreen] = useState(() => loaded);
    const [failure, setFailure] = useState<ApiError | null>(null);

    const open = useCallback(async () => {
      loaded ??= (await quietly(load))?.default ?? null;
      setScreen(() => loaded);
      setFailure(loaded ? null : new ApiError(0, 'network'));
    }, []);
    useEffect(() => void open(), [open]);
    useRetry(failure, open);

    if (Screen) return <Screen {...props} />;
    if (!failure) return null;
    return <RetryScreen title={ru.common.appName} hint={ru.errors.network} onRetry={open} />;
  };
}
