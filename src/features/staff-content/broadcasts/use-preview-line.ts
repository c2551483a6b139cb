/*
 * Turns the form into a line on its reach, asked for once the form has stopped changing.
 */
import { parkNow } from '@/core/park-now';
import { useLoadOf } from '@/core/use-load';
import { useSettled } from '@/core/use-settled';
import { ru } from '@/i18n';
import { broadcastFailureText } from './broadcast-failure';
import { broadcastBody, type BroadcastForm, canPreview } from './broadcast-form';
import { previewLine } from './broadcast-views';
import { previewBroadcast } from './broadcasts-calls';

const PREVIEW_DELAY_MS = 600;

/** How many the form would reach. Never a count that was asked for another form. */
export function usePreviewLine(form: BroadcastForm): string | null {
  // Time and repeats are levelled out, so changing just those leaves the request as it was.
  const body = canPreview(form)
    ? broadcastBody({ ...form, when: 'now', repeatCount: 1 }, parkNow())
    : null;
  // A new object is built on each render, so bodies are compared as text. The same text is the
  // load's key and is parsed back for the request.
  const wanted = body && JSON.stringify(body);
  const asked = useSettled(wanted, PREVIEW_DELAY_MS);
  const { status, data, error } = useLoadOf(asked, async () =>
    asked === null ? null : previewBroadcast(JSON.parse(asked)),
  );

  if (wanted === null) return null;
  // While asked lags behind wanted, an error or a count belongs to an older form, so the loading
  // text is shown instead.
  if (asked === wanted && status === 'error') return broadcastFailureText(error);
  return asked === wanted && data ? previewLine(data) : ru.broadcasts220.previewLoading;
}
