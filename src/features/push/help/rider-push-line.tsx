/*
 * Loads one rider's push status with the signed-in session's token and shows it as hint lines.
 */
import { request } from '@/core/http/request';
import { session } from '@/core/session/session';
import { useLoadOf } from '@/core/use-load';
import { createPushApi } from '@/features/push/registration/push-api';
import { ru } from '@/i18n';
import { AppText } from '@/ui/display/text';
import { riderPushLines } from './rider-push-views';

const api = createPushApi(request);

export const fetchRiderPushStatus = (riderId: string) =>
  session.authorized((token) => api.riderStatus(token, riderId));

/** For staff who may view riders: whether pushes reach this one. */
export function RiderPushLine({ riderId }: { riderId: string }) {
  const { data, status } = useLoadOf(riderId, () => fetchRiderPushStatus(riderId));
  // Loaded data takes precedence over this, so the failure text appears only when there is nothing
  // to show.
  const failure = status === 'error' ? [ru.push226.staffLoadFailed] : [];
  // The text itself is the key, so the lines must differ from one another.
  return (data ? riderPushLines(data) : failure).map((line) => (
    <AppText key={line} variant="hint">
      {line}
    </AppText>
  ));
}
