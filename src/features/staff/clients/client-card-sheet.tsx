import { useState } from 'react';
import { AppSheet } from '@/ui/sheets/sheet';
import { ClientCardBody } from './client-card';

interface ClientCardSheetProps {
  /** Null while no card is open. */
  riderId: string | null;
  onClose: () => void;
}

/** A client's card over a list of clients. */
export function ClientCardSheet({ riderId, onClose }: ClientCardSheetProps) {
  // A sheet still shows its client while it slides out.
  const [shownId, setShownId] = useState(riderId);
  if (riderId !== null && riderId !== shownId) setShownId(riderId);
  if (shownId === null) return null;

  return (
    <AppSheet visible={riderId !== null} onClose={onClose} scroll>
      <ClientCardBody id={shownId} onClose={onClose} inSheet />
    </AppSheet>
  );
}
