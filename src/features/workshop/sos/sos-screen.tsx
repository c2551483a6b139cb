/*
 * Shows the page that fits the phase of the rider's call; the phase lives in the store, so the
 * screen can be left and opened again during a call. Counting and sending share one page, which
 * therefore stays mounted between them.
 */
import { useEffect } from 'react';
import { goBackOr } from '@/ui/navigation/go-back';
import { useUnfinished } from '@/ui/navigation/unfinished';
import { useOnLeave } from '@/ui/navigation/use-on-leave';
import { SosConfirmWindow } from './components/sos-confirm-window';
import { SosCountdown } from './components/sos-countdown';
import { SosFailed, SosSent } from './components/sos-outcome';
import { locator } from './locate';
import { sos, useSos } from './sos';

const leave = () => goBackOr('/home');

/**
 * Once the countdown is over `cancel` no longer stops the call, but the screen closes all the
 * same.
 */
function cancelAndLeave() {
  sos.cancel();
  leave();
}

export function SosScreen() {
  const phase = useSos((state) => state.phase);
  useUnfinished(phase === 'counting' || phase === 'sending');

  useEffect(() => {
    // Read once, at the opening: a call already under way or over brings up no permission dialog.
    if (sos.store.getState().phase === 'idle') locator.askAhead();
  }, []);
  useOnLeave(sos.leave);

  switch (phase) {
    case 'idle':
      return <SosConfirmWindow onCancel={leave} />;
    case 'counting':
    case 'sending':
      return <SosCountdown onCancel={cancelAndLeave} />;
    case 'failed':
      return <SosFailed onClose={leave} />;
    case 'sent':
      return <SosSent onClose={leave} />;
  }
}
