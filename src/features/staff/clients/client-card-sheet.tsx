import { ru } from '@/i18n';
import { AppSheet } from '@/ui/sheets/sheet';
import { useLastShown } from '@/ui/sheets/use-last-shown';
import { ClientCardBody } from './client-card';

interface ClientCardSheetProps {
  /** Null while no card is open. */
  riderId: string | null;
  onClose: () => void;
}

/** A client's card over a list of clients. */
export function ClientCardSheet({ riderId, onClose }: ClientCardSheetProps) {
  const shownId = useLastShown(riderId);
  if (shownId === null) return null;

  return (
    <AppSheet
      visible={riderId !== null}
      onClose={onClose}
      scroll
      label={ru.staffBatchRiders.cardLabel}
    >
      <ClientCardBody id={shownId} onClose={onClose} inSheet />
    </AppSheet>
  );
}
